/*
 * Checks the form for questions to the makers and the list of frequent questions, both reached
 * from the parents' hub. The field rules are tested directly through InquiryWindow.Problems, the
 * rest by typing, tapping and the back key. Sent messages are looked up among the server's
 * letters, and refused ones must leave the form usable.
 */
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.UI;

namespace Brelvox.Tests.Parents;

public sealed class InquiryWindowTests : ParentsTest
{
    private const string Texts = "保護者モード/お問い合わせ/",
        Contact = Hub + "お問い合わせ",
        Send = Texts + "送信";

    /// <summary>
    /// Blanks and line breaks alone count as empty, and an empty address is not also called
    /// malformed. Problems come in the order name, address, message. The character 𠮷 takes two
    /// UTF-16 units and gets the emoji message, and the ending .email is questioned while .info
    /// passes.
    /// </summary>
    [Theory]
    [InlineData("Aoki", "a@example.info", "Hello", "")]
    [InlineData(
        " ",
        "",
        "\n",
        "お名前を入力してください。メールアドレスを入力してください。お問い合わせ内容を入力してください。"
    )]
    [InlineData("𠮷田", "a@example.email", "Hello", "お名前に絵文字は使用できません。メールアドレスをご確認ください。")]
    public void Each_field_has_at_most_one_problem(string name, string email, string body, string problems) =>
        Assert.Equal(problems, string.Concat(InquiryWindow.Problems(name, email, body)));

    [Fact]
    public async Task A_message_typed_with_the_keyboard_alone_is_sent_and_stays_in_the_form()
    {
        // The entry dropdown_4 arrives in the letter as "kind 2", so the place in the list is not
        // the number that is sent.
        await Enter(Contact, "kind", Texts + "dropdown_4");
        Write("Aoki");
        await Tap(Send);
        Assert.Contains(Letters, letter => letter.Contains("kind 2\n\nFrom: Aoki <a@example.org>\n\nHello\nthere"));
        Hand.Back();
        await Tap(Contact);
        Assert.Equal("Hello\nthere", TextOf("内容 field"));
        Assert.Single(Game.World.Scene.AllBelow<QAElement>());
        Hand.Back();
        Hand.Back();
        AssertScene(Constants.SceneName.MAIN_MENU);
    }

    /// <summary>
    /// The first row is refused for a name of 300 letters, with the server in order. The second has
    /// a short name and meets a server under maintenance.
    /// </summary>
    [Theory]
    [InlineData(300, null, Texts + "長すぎます")]
    [InlineData(4, "503", "通信エラー/メンテナンスちゅう")]
    public async Task A_message_that_is_not_taken_stays_with_the_back_key_alive(int letters, string? fault, string message)
    {
        await Enter(Contact);
        if (fault is not null)
            Game.House.Server.Faults.Set("/contact", fault);
        Write(new string('a', letters));
        await Tap(Send);
        Assert.True(Hand.Sees(message));
        // The two refusals close with different buttons. Either way the form must be back with
        // Send and the back key working.
        await Tap(Hand.CanTouch(GiveUp) ? GiveUp : Close);
        Assert.True(Hand.CanTouch(Send));
        Hand.Back();
        Assert.True(Hand.CanTouch(Contact));
    }

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    [InlineData("Chinese")]
    public async Task Every_frequent_question_has_an_answer_and_is_there_once(string language)
    {
        LocalText.Language = language;
        // The list is opened twice, so entries added again on the second visit would fail the
        // check for distinct questions.
        await Enter(Hub + "Q&A", "back button", Hub + "Q&A");
        var questions = Game.World.Scene.AllBelow<QAElement>().ToList();
        Assert.NotEmpty(questions);
        Assert.Distinct(questions.Select(question => question.Node.GetBelow<Label>()!.Text));
        // A missing text shows the end of its key.
        Assert.All(
            questions,
            question =>
                Assert.DoesNotMatch("^a(-v2)?$|^google$|_本文$", question.Node.AllBelow<Label>(alsoInactive: true).Last().Text)
        );
    }

    [Fact]
    public async Task The_answer_to_the_last_question_comes_into_view()
    {
        await Enter(Hub + "Q&A");
        var list = Game.World.Scene.GetBelow<ScrollView>()!;
        // Position 0 is the lower end of the list. Opening the last answer makes the content
        // longer, so the offset has to grow for the position to stay 0.
        list.VerticalPosition = 0;
        var before = list.Offset.Y;
        await Tap("保護者モード/q_and_a/app_and_contents/no_sounds/q");
        Assert.True(list.Offset.Y > before);
        Assert.Equal(0, list.VerticalPosition, 0.001f);
    }

    /// <summary>
    /// Only the first field is tapped and the keys do the rest: Enter moves from name to address
    /// and Tab from address to message. There Enter starts a new line, giving "Hello\nthere", and
    /// the closing End adds no text.
    /// </summary>
    private static void Write(string name)
    {
        Hand.Tap("お名前 field");
        foreach (
            var (text, key) in new[] { (name, Key.Enter), ("a@example.org", Key.Tab), ("Hello", Key.Enter), ("there", Key.End) }
        )
        {
            World.Current.Input.Typed(text);
            Hand.Strike(key);
        }
    }
}
