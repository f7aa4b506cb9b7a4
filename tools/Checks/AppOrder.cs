/*
 * Warns when code in one folder of App names a type, or calls an extension method, from a folder
 * listed later in AppOrder.txt. At the start of a compilation the list is parsed into an Order,
 * which then notes the declared names of the syntax trees. After that, Check runs on simple names:
 * a cheap lookup by text comes first, and only names that might lie above are resolved to symbols
 * and judged by Allows. Without the list file no check is registered.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Brelvox.Checks;

/// <summary>The folders of App stand in an order, each using those before it. AppOrder.txt names them, and who may reach the other way.</summary>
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
            // Everything after a # is dropped, so "Ui # screens" gives "Ui", and lines left blank
            // vanish before they could take a position in the order.
            var order = new Order(text.Lines.Select(line => line.ToString().Split('#')[0].Trim()).Where(line => line != ""));
            // Must be finished before the node action is registered: checks may run concurrently,
            // and they read the dictionary filled here without a lock.
            order.Note(start.Compilation.SyntaxTrees);
            start.RegisterSyntaxNodeAction(node => Check(node, order), SyntaxKind.IdentifierName, SyntaxKind.GenericName);
        });
    }

    private static void Check(SyntaxNodeAnalysisContext context, Order order)
    {
        // Names in documentation comments, such as a cref, don't count as use.
        if (PlaceOf(context.Node.SyntaxTree) is not { } user || context.Node.IsPartOfStructuredTrivia())
            return;
        if (!order.MayLieAbove(user, ((SimpleNameSyntax)context.Node).Identifier.Text))
            return;
        var symbol = context.SemanticModel.GetSymbolInfo(context.Node, context.CancellationToken).Symbol;
        // An extension called as x.Foo() resolves to a reduced method, so ReducedFrom leads back
        // to the static class that declares it. Other methods give null here and are passed over.
        var type = symbol as INamedTypeSymbol ?? (symbol as IMethodSymbol)?.ReducedFrom?.ContainingType;
        var places = type?.DeclaringSyntaxReferences.Select(part => PlaceOf(part.SyntaxTree)).OfType<string>().ToList() ?? [];
        // A partial type has several places, and one allowed place is enough. The count is tested
        // first because types from outside App have no place, and Exists on an empty list would be
        // false and lead to a report.
        if (places.Count > 0 && !places.Exists(place => order.Allows(user, place)))
            context.ReportDiagnostic(Diagnostic.Create(Rule, context.Node.GetLocation(), user, places[0], type!.Name));
    }

    /// <summary>Folder and file inside the project.</summary>
    private static string? PlaceOf(SyntaxTree tree)
    {
        // "C:\w\src\App\Ui\Menu.cs" becomes "Ui/Menu.cs"; a path without the project folder gives
        // null.
        var path = tree.FilePath.Replace('\\', '/');
        var start = path.LastIndexOf(Project, StringComparison.Ordinal);
        return start < 0 ? null : path.Substring(start + Project.Length);
    }

    private sealed class Order(IEnumerable<string> lines)
    {
        /// <summary>
        /// The added slash keeps "Ui" from matching "UiKit/A.cs". Exceptions get none, so either
        /// side may be a folder, a file or just the start of a path.
        /// </summary>
        private readonly List<string> folders = [.. lines.Where(line => !line.Contains(MayUse)).Select(folder => folder + "/")];
        private readonly List<string[]> exceptions =
        [
            .. lines.Where(line => line.Contains(MayUse)).Select(line => line.Split([MayUse], StringSplitOptions.None)),
        ];

        /// <summary>Types and extensions by their names: the last folder that declares one.</summary>
        private readonly Dictionary<string, int> lastFolders = [];

        public void Note(IEnumerable<SyntaxTree> trees)
        {
            foreach (var tree in trees)
            {
                if (PlaceOf(tree) is not { } place)
                    continue;
                var folder = FolderOf(place);
                // Blocks are not entered, since neither types nor extension methods can be
                // declared inside them. Where names collide the highest folder wins, so the lookup
                // may let too much through to the symbol check but doesn't lose the higher
                // declaration.
                foreach (
                    var name in tree.GetRoot().DescendantNodes(node => node is not BlockSyntax).Select(NameOf).OfType<string>()
                )
                    lastFolders[name] = lastFolders.TryGetValue(name, out var other) ? Math.Max(other, folder) : folder;
            }
        }

        /// <summary>Most names don't, and need not be looked up, which takes long.</summary>
        public bool MayLieAbove(string user, string name) =>
            lastFolders.TryGetValue(name, out var folder) && folder > FolderOf(user);

        /// <summary>
        /// With Core, Game, Ui listed, Game/A.cs (1) may use Core (0), but Ui (2) only by a line
        /// such as "Game/A.cs -&gt; Ui/".
        /// </summary>
        public bool Allows(string user, string place) =>
            FolderOf(place) <= FolderOf(user)
            || exceptions.Exists(pair =>
                user.StartsWith(pair[0], StringComparison.Ordinal) && place.StartsWith(pair[1], StringComparison.Ordinal)
            );

        private static string? NameOf(SyntaxNode node) =>
            node switch
            {
                BaseTypeDeclarationSyntax type => type.Identifier.Text,
                DelegateDeclarationSyntax type => type.Identifier.Text,
                MethodDeclarationSyntax method
                    when method.ParameterList.Parameters.FirstOrDefault()?.Modifiers.Any(SyntaxKind.ThisKeyword) == true => method
                    .Identifier
                    .Text,
                _ => null,
            };

        /// <summary>
        /// The first match wins, so a nested folder must be listed before its parent to count by
        /// itself. Unlisted places give -1: listed folders may use them, but they need an exception
        /// to use a listed one.
        /// </summary>
        private int FolderOf(string place) => folders.FindIndex(folder => place.StartsWith(folder, StringComparison.Ordinal));
    }
}
