/*
 * Notes the name of each question it is given and exposes the inherited stage, so tests see what
 * the loader passed on.
 */
using BoardGame;
using Brelvox.Engine.Storage;
using DataController;

namespace Brelvox.Tests.Versus;

/// <summary>A stand-alone game for two without a board.</summary>
internal sealed class Match : TurnbasedGame
{
    public List<string> Loaded { get; } = [];
    public Stage Played => stage;

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        Loaded.Add(question.Text("name"));
    }
}
