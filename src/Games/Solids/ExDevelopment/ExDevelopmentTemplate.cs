/*
 * Reuses the net-folding scene for the "exdevelopment" questions, with a controller, onlooker and
 * colours of its own.
 */
using Games.Development;

namespace Games.ExDevelopment;

public sealed class ExDevelopmentTemplate : DevelopmentTemplate
{
    public override string Qtype => "exdevelopment";

    protected override AbstractGameController Build(Node root) =>
        Build<ExDevelopmentController>(root, "beaver", rim: Colour.Hex("#e0a25e"), shade: Colour.Hex("#2559a8"));
}
