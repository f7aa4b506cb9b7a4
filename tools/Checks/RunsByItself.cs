using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Brelvox.Checks;

/// <summary>
/// Inside async code the compiler objects to everything that could be awaited and is not. For a forgotten Task that is right;
/// tweens and routines run by themselves, and most of the time nobody waits for them.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class RunsByItself : DiagnosticSuppressor
{
    private static readonly SuppressionDescriptor Rule = new("BX0001", "CS4014", "It runs by itself.");

    public override ImmutableArray<SuppressionDescriptor> SupportedSuppressions => [Rule];

    public override void ReportSuppressions(SuppressionAnalysisContext context)
    {
        foreach (var diagnostic in context.ReportedDiagnostics)
        {
            if (diagnostic.Location.SourceTree is not { } tree)
                continue;
            var call = tree.GetRoot(context.CancellationToken)
                .FindNode(diagnostic.Location.SourceSpan, getInnermostNodeForTie: true);
            var type = context.GetSemanticModel(tree).GetTypeInfo(call, context.CancellationToken).Type;
            if (type is not null && type.ContainingNamespace.ToDisplayString() != "System.Threading.Tasks")
                context.ReportSuppression(Suppression.Create(Rule, diagnostic));
        }
    }
}
