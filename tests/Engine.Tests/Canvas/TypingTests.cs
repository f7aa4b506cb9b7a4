/*
 * Drives a Typing component frame by frame and compares what its callbacks told. The constructor
 * puts a label and Typing on one node and sends both callbacks to the same list, so their order
 * shows. After Type, the tests step the world to let time pass.
 */
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;

namespace Brelvox.Tests.Canvas;

public class TypingTests
{
    private readonly World world = new();
    private readonly List<string> told = [];
    private readonly Typing typing;

    public TypingTests()
    {
        var node = new Node("text") { Size = new(500, 100) };
        node.Add<Label>();
        typing = node.Add<Typing>();
        typing.OnCharacter = told.Add;
        typing.OnCompleted = () => told.Add("done");
    }

    [Fact]
    public void Characters_come_one_by_one_without_tags_and_line_ends()
    {
        // The tags and the line end are not told, and か with its combining mark counts as one, so
        // two characters are shown while c is still to come.
        typing.Type("a<color=#ff0000>か\u3099</color>\nc", 0.1f);
        world.Steps(6);
        Assert.Equal(["a", "か\u3099"], told);
        Assert.True(typing.IsTyping);
        Assert.Equal(2, typing.Get<Label>()!.ShownCharacters);
        world.Steps(3);
        Assert.Equal(["a", "か\u3099", "c", "done"], told);
        Assert.False(typing.IsTyping);
    }

    [Theory]
    [InlineData("", "done")]
    [InlineData("ab", "a", "b", "done")]
    public void An_empty_text_and_one_without_delay_are_complete_in_the_next_frame(string text, params string[] expected)
    {
        typing.Type(text, 0);
        Assert.Empty(told);
        world.Step();
        Assert.Equal(expected, told);
    }

    [Fact]
    public void Skipping_completes_once_and_the_next_text_can_start_from_there()
    {
        typing.OnCompleted = () =>
        {
            told.Add("done");
            // Counting after the add lets the first completion start x and keeps the second from
            // starting it again.
            if (told.Count == 1)
                typing.Type("x", 0);
        };
        typing.Type("long text");
        typing.Skip();
        Assert.True(typing.IsTyping);
        world.Steps(3);
        Assert.Equal(["done", "x", "done"], told);
    }
}
