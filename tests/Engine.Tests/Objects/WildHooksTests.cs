/*
 * Runs a hundred worlds full of Wild components whose hooks, by chance, destroy, move, switch or
 * create objects while the engine is going through them. One Random per seed decides the pointer's
 * moves and the changes, so a seed that fails can be run again. Wild guards its own life with
 * assertions, and the outer loop reads the log's errors to learn of a broken one. Act decides
 * whether to do something and Change picks what.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Time;
using Brelvox.Engine.Tweens;

namespace Brelvox.Tests.Objects;

/// <summary>Hooks, routines, tweens and pointer events that change the tree at random while it calls them.</summary>
public class WildHooksTests
{
    private const int Frames = 200;

    [Fact]
    public void Whatever_hooks_do_to_the_tree_each_life_keeps_its_order_and_ends_once()
    {
        for (var seed = 0; seed < 100; seed++)
        {
            using var log = new HeardLog();
            var random = new Random(seed);
            var world = new World();
            var list = new DrawList();
            Scenes.Register("wild", root => Wild.Add(root, random, 15));
            Scenes.Load("wild");
            for (var frame = 0; frame < Frames; frame++)
            {
                var at = new Vector2(random.Next(-600, 600), random.Next(-400, 400));
                if (random.Next(4) == 0)
                    world.Input.PointerPressed(at);
                else if (random.Next(4) == 0)
                    world.Input.PointerReleased(at);
                else
                    world.Input.PointerMoved(at);
                world.Step();
                world.Paint(list, 1);
            }
            Assert.True(!log.Errors.Any(), $"seed {seed}: {log.Errors.FirstOrDefault()}");
            // Inactive nodes count too: once the last frame is over, nothing dead or doomed may be
            // left in the tree.
            Assert.All(world.Root.WithAllBelow(alsoInactive: true), node => Assert.True(node is { Alive: true, IsGoing: false }));
        }
    }

    private sealed class Wild(Random random) : Component, IPointerDown, IPointerExit, IPointerClick, IDrag, IDragEnd
    {
        private const int MostObjects = 120;

        /// <summary>
        /// Shared by all Wilds, because one's change can call hooks on another, which act in turn.
        /// Changes nest at most four deep, from depth 0 to 3.
        /// </summary>
        private static int depth;
        private bool isStarted,
            isGone;

        public static void Add(Node parent, Random random, int count = 1)
        {
            for (var i = 0; i < count; i++)
            {
                var node = new Node("wild", parent) { Size = new Vector2(random.Next(400)) };
                node.Position = new Vector3(random.Next(-400, 400), random.Next(-300, 300), 0);
                node.Add<HitArea>();
                // Comes last, since its hooks can run inside this call and may already move or
                // destroy the node.
                node.Add(new Wild(random));
            }
        }

        void IPointerDown.OnPointerDown(PointerEvent e) => Act();

        void IPointerExit.OnPointerExit(PointerEvent e) => Act();

        void IPointerClick.OnPointerClick(PointerEvent e) => Act();

        void IDrag.OnDrag(PointerEvent e) => Act();

        void IDragEnd.OnDragEnd(PointerEvent e) => Act();

        protected override void OnCreated() => Act();

        protected override void OnEnabled() => Act();

        protected override void OnStart()
        {
            Assert.False(isStarted);
            isStarted = true;
            Act();
        }

        protected override void OnFixedStep() => Assert.True(isStarted);

        protected override void OnFrame()
        {
            Assert.True(isStarted);
            Act();
        }

        protected override void OnLateFrame()
        {
            Assert.True(isStarted);
            Act();
        }

        protected override void OnDisabled() => Act();

        protected override void OnDestroyed()
        {
            // Acting comes before the mark, so even the last hook may change the tree; a hook that
            // acts after it fails in Act.
            Act();
            isGone = true;
        }

        private void Act()
        {
            // Checked before chance has its say, so a call on a dead component is noticed even
            // though about one in eight goes on to change something.
            Assert.False(isGone);
            if (depth > 3 || random.Next(8) > 0)
                return;
            depth++;
            // Holds the scene itself too, hence the checks against it in Change.
            var all = World.Current.Scene.WithAllBelow(alsoInactive: true);
            Change(all, all[random.Next(all.Count)], all[random.Next(all.Count)]);
            depth--;
        }

        private void ActLater()
        {
            // A tween hangs on another node and can outlive this component, so being gone is no
            // error here, unlike in Act.
            if (!isGone)
                Act();
        }

        private void Change(List<Node> all, Node one, Node other)
        {
            switch (random.Next(13))
            {
                case 0 when one != World.Current.Scene:
                    one.Destroy();
                    break;
                case 1:
                    Destroy();
                    break;
                // Moving a node below itself would close a ring. The list holds the node itself as
                // well, so other can't be the same one.
                case 2 when one != World.Current.Scene && !one.WithAllBelow(alsoInactive: true).Contains(other):
                    one.SetParent(other, keepPlace: random.Next(2) == 0);
                    break;
                case 3 when one != World.Current.Scene:
                    one.SetActive(!one.ActiveSelf);
                    break;
                case 4:
                    Enabled = !Enabled;
                    break;
                // The bound is looked at before three are added, so 119 can become 122.
                case 5 or 6 when all.Count < MostObjects:
                    Add(other, random, 3);
                    break;
                case 7:
                    // Calls Act and not ActLater, so a routine that goes on after its component is
                    // gone breaks the assertion there.
                    Run(async () =>
                    {
                        await Wait.Frame();
                        Act();
                    });
                    break;
                case 8:
                    StopAllRoutines();
                    break;
                case 9:
                    one.MoveXTo(random.Next(500), 0.1f).OnUpdate(ActLater).OnStep(ActLater).OnEnd(ActLater).Loop(2, Loops.Yoyo);
                    break;
                case 10:
                    one.KillTweens(complete: random.Next(2) == 0);
                    break;
                case 11:
                    // The sequence belongs to one but moves other too, so either may end while it
                    // runs.
                    Tween.Sequence(one).Append(other.MoveYTo(5, 0.1f)).Call(ActLater).Append(one.PunchScale(0.2f, 0.1f));
                    break;
                // About one change in 260 starts the scene over with fifteen objects.
                case 12 when random.Next(20) == 0:
                    Scenes.Load("wild");
                    break;
            }
        }
    }
}
