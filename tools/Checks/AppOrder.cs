using System;
using System.Collections.Generic;
using System.Collections.Immutable;
using System.IO;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Brelvox.Checks;

/// <summary>The folders of one project stand in an order, each using those before it. AppOrder.txt names them, and who may reach the other way.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class AppOrder : DiagnosticAnalyzer
{
    private const string ListName = "AppOrder.txt",
        Project = "/src/App/",
        MayUse = " -> ";

    private static readonly DiagnosticDescriptor Rule = new(
        "BX0002",
        "The folders of App stand in an order",
        "{0} stands before {1} and may not use it ({2}). Move what is shared down, or hand it in from above.",
        "Design",
        DiagnosticSeverity.Warning,
        isEnabledByDefault: true
    );

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Rule];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(start =>
        {
            var file = start.Options.AdditionalFiles.FirstOrDefault(file => Path.GetFileName(file.Path) == ListName);
            if (file?.GetText(start.CancellationToken) is not { } text)
                return;
            var lines = text.Lines.Select(line => line.ToString().Split('#')[0].Trim()).Where(line => line != "").ToList();
            var folders = lines.Where(line => !line.Contains(MayUse)).ToList();
            var exceptions = lines
                .Where(line => line.Contains(MayUse))
                .Select(line => line.Split([MayUse], StringSplitOptions.None))
                .ToList();
            start.RegisterSyntaxNodeAction(
                node => Check(node, folders, exceptions),
                SyntaxKind.IdentifierName,
                SyntaxKind.GenericName
            );
        });
    }

    private static void Check(SyntaxNodeAnalysisContext context, List<string> folders, List<string[]> exceptions)
    {
        if (context.Node.IsPartOfStructuredTrivia() || PlaceOf(context.Node.SyntaxTree) is not { } user)
            return;
        if (TypeOf(context.SemanticModel.GetSymbolInfo(context.Node, context.CancellationToken).Symbol) is not { } type)
            return;
        var places = type.DeclaringSyntaxReferences.Select(part => PlaceOf(part.SyntaxTree)).OfType<string>().ToList();
        if (places.Count == 0 || places.Any(place => Rank(place) <= Rank(user) || IsAllowed(place)))
            return;
        context.ReportDiagnostic(Diagnostic.Create(Rule, context.Node.GetLocation(), user, places[0], type.Name));

        int Rank(string place) => folders.FindIndex(folder => place.StartsWith(folder + "/", StringComparison.Ordinal));

        bool IsAllowed(string place) =>
            exceptions.Exists(pair =>
                user.StartsWith(pair[0], StringComparison.Ordinal) && place.StartsWith(pair[1], StringComparison.Ordinal)
            );
    }

    /// <summary>The type that is named, or whose static member or extension is used.</summary>
    private static INamedTypeSymbol? TypeOf(ISymbol? symbol) =>
        symbol switch
        {
            INamedTypeSymbol type => type,
            IMethodSymbol { ReducedFrom: { } extension } => extension.ContainingType,
            { IsStatic: true } member => member.ContainingType,
            _ => null,
        };

    /// <summary>Folder and file inside the project.</summary>
    private static string? PlaceOf(SyntaxTree tree)
    {
        var path = tree.FilePath.Replace('\\', '/');
        var start = path.LastIndexOf(Project, StringComparison.Ordinal);
        return start < 0 ? null : path.Substring(start + Project.Length);
    }
}
