/*
 * Turns a TemplatePlan into the Made object of a Prototype, and gathers mistakes in the
 * prototype's list so that building can go on after one. Build makes either a data object or a
 * tree of nodes; for a tree, Frame creates nodes and components, then Fill sets members, Join
 * connects handlers, and the object attributes come last. AskComponents is a separate step after
 * Build, because components may only be asked once the prototypes they refer to are complete too.
 */
namespace Runtime;

/// <summary>Builds a world's prototype from a plan: first all objects and components, so that values can refer to them, then their members.</summary>
sealed class PrototypeBuilder
{
    readonly World _world;
    readonly Prototype _prototype;
    readonly TemplateReferences _references;
    readonly Dictionary<ObjectPlan, Node> _nodes = [];
    readonly List<(RecordPlan Plan, Component Component, ObjectPlan On)> _components = [];
    /// <summary>
    /// Components that were filled and joined without a new mistake, on objects that lack no part.
    /// AskComponents skips the others.
    /// </summary>
    readonly List<(RecordPlan Plan, Component Component)> _sound = [];

    public PrototypeBuilder(World world, Prototypes prototypes, Prototype prototype)
    {
        _world = world;
        _prototype = prototype;
        // The dictionary is handed over empty; in a tree, Frame fills it before the first member
        // is read.
        _references = new TemplateReferences(world, _nodes, prototypes, prototype);
    }

    List<ContentException> Mistakes => _prototype.Mistakes;

    public void Build(TemplatePlan plan)
    {
        Mistakes.AddRange(plan.Mistakes.DistinctBy(it => it.Message));
        // Made is assigned while the arguments are evaluated, so it is set before Fill reads the
        // first member. If Make throws, Fill doesn't run.
        if (plan.Data is { } data)
            Mistakes.Try(data.Line, data.Class!.Name, () => Fill(_prototype.Made = Make(data.Class, data), data, holder: null));
        if (plan.Root is { } root)
            BuildTree(root);
    }

    /// <summary>Lets each component that was read without mistakes look for mistakes itself.</summary>
    public void AskComponents()
    {
        foreach (var (plan, component) in _sound)
            Mistakes.Try(plan.Line, plan.Class!.Name, static it => it.Builder.Ask(it.component, it.plan), (Builder: this, component, plan));
    }

    /// <summary>Asks a component for mistakes. What a message quotes first is taken for the wrong value, to find its line in the file.</summary>
    void Ask(Component component, RecordPlan plan)
    {
        foreach (var mistake in component.Mistakes())
        {
            // A message like "speed 'fast' is unknown" splits into three pieces, and the one at
            // index 1 is fast. Without a quote this is null, and the mistake goes to the
            // component's line.
            var quoted = mistake.Split('\'').ElementAtOrDefault(1);
            // The whole value is compared before its words, so both '10 20' and '20' find the
            // value "10 20".
            var written = plan.AllValues.SelectMany(value => value.Words().Prepend(value)).FirstOrDefault(it => it.Text == quoted);
            Mistakes.Add(written?.Mistake(mistake) ?? plan.Line.Mistake(mistake));
        }
    }

    void BuildTree(ObjectPlan root)
    {
        _prototype.Made = Frame(root, Node.Prototype(_world, root.Name));
        foreach (var (plan, component, on) in _components)
        {
            // Fill and Join add their mistakes to the list instead of throwing, so only the count
            // tells whether this component had one.
            var before = Mistakes.Count;
            Fill(component, plan, component);
            Join(component, plan, on);
            if (Mistakes.Count == before && !on.LacksPart)
                _sound.Add((plan, component));
        }
        // Runs after the members are filled, so an attribute wins over a member that set the same
        // property.
        foreach (var (plan, node) in _nodes)
            ObjectAttributes.Apply(plan, node, Mistakes);
    }

    /// <summary>
    /// Goes depth first. A node's own components, including an added Box, must exist before its
    /// children are framed, because LacksBox looks for a Box on the parent.
    /// </summary>
    Node Frame(ObjectPlan plan, Node node)
    {
        _nodes[plan] = node;
        if (ObjectAttributes.LacksBox(plan, node.Parent))
            node.Add<Box>();
        foreach (var component in plan.Components)
            Mistakes.Try(component.Line, component.Class!.Name, static it => it.Builder.Add(it.component, it.plan, it.node), (Builder: this, component, plan, node));
        foreach (var child in plan.Children)
            Frame(child, new Node(child.Name, node));
        return node;
    }

    /// <summary>
    /// If the class can't be made, this throws before the component is listed, so it is neither
    /// filled nor joined.
    /// </summary>
    void Add(RecordPlan component, ObjectPlan on, Node node) => _components.Add((component, node.Add(Makeable(component.Class!, component)), on));

    /// <summary>Sets the members of a component or of a record.</summary>
    /// <param name="holder">The component that is filled, or that contains the record; null in a data file.</param>
    void Fill(object target, RecordPlan plan, Component? holder)
    {
        // Uses the runtime type, so a record whose class was chosen with "is" can also set the
        // members of that class.
        var words = plan.To(target.GetType());
        Mistakes.AddRange(words.Mistakes);
        foreach (var member in words.Members)
            Mistakes.Try(member.Line, member.Member.Name, static it => it.Builder.Set(it.target, it.member, it.plan, it.holder), (Builder: this, target, member, plan, holder));
    }

    void Set(object target, MemberPlan member, RecordPlan plan, Component? holder)
    {
        // The first source that exists decides: literals kept from an earlier reading, then words,
        // then records, and only then the rules for a member left out.
        var items = member.Literals
            ?? (member.Words != null ? Read(member, member.Words)
            : member.Records != null ? MakeRecords(member.Member, member.Records, holder)
            : LeftOut(member, target, plan, holder));
        // An empty result leaves the value that the target already has, such as one from its
        // constructor.
        if (items.Count > 0)
            member.Member.Set(target, items);
    }

    List<object> Read(MemberPlan plan, MarkupValue[] words)
    {
        var member = plan.Member;
        var before = Mistakes.Count;
        // A member that is no list reads only the first entry of the array.
        var items = member.IsList ? ReadEach(words, member.ItemType) : _references.Read(words[0], member.ItemType, several: false);
        // Literals are kept only after a reading without mistakes. Otherwise the next builder of
        // this plan would take the shortened list and report nothing. References are read anew,
        // since they depend on this builder's nodes and prototype.
        if (member.Written == WrittenAs.Literal && Mistakes.Count == before)
            plan.Literals = items;
        return items;
    }

    /// <summary>Reads each value of a list. Leaves out those that can't be read.</summary>
    List<object> ReadEach(MarkupValue[] words, Type type) =>
        [.. words.SelectMany(word => Mistakes.Try(() => _references.Read(word, type, several: true)) ?? [])];

    List<object> MakeRecords(TemplateMember member, List<RecordPlan> plans, Component? holder)
    {
        // A member with an interface type may be written as an element too, because "is" can name
        // the class to make.
        if (member.Written != WrittenAs.Record && !member.ItemType.IsInterface)
            throw plans[0].Line.Mistake($"{member.Name} can't be written as an element");
        if (plans.Count > 1 && !member.IsList)
            throw plans[1].Line.Mistake($"{member.Name} is written twice");

        List<object> records = [];
        // A record that fails is left out, and the others keep their order.
        foreach (var plan in plans)
            Mistakes.Try(plan.Line, member.Name, () => records.Add(MakeRecord(member.ItemType, plan, holder)));
        return records;
    }

    object MakeRecord(Type type, RecordPlan plan, Component? holder)
    {
        if (plan.Values.TryGetValue("is", out var named))
            type = ClassIndex.Of(_world.Content.Files).Find(named.Text, type, named.Line);

        var record = Make(type, plan);
        // Records inside this one pass through here with the same holder, so they enter its
        // Records before this one does.
        Fill(record, plan, holder);
        // A struct is copied when it is unboxed into its member, so an entry here would be a
        // different copy from the one in use.
        if (holder != null && !type.IsValueType)
            (holder.Records ??= []).Add(record);
        return record;
    }

    /// <summary>The value of a member that the file doesn't mention: objects named like it, or a component beside it. Empty to leave it.</summary>
    List<object> LeftOut(MemberPlan left, object target, RecordPlan plan, Component? holder)
    {
        var member = left.Member;
        // Objects named like the member come first, even if the target already has a value.
        if (left.Namesakes != null)
            return _references.Pick(left.Namesakes, member.ItemType, member.IsList, plan.Line);
        if (!member.IsEmpty(target))
            return [];
        // Needs a holder, so a data file can't get a value this way.
        if (member.Written == WrittenAs.Reference && !member.IsList && holder != null && TemplateReferences.ComponentOf(holder.Node, member.ItemType, but: target) is { } own)
            return [own];
        // If a part is missing, the value might have come from there, so no further mistake is
        // reported. Otherwise this throws, and the Try in Fill records it.
        return plan.Homes.Exists(home => home.LacksPart) ? [] : throw plan.Line.Mistake($"{member.HowToWrite} is missing");
    }

    void Join(Component component, RecordPlan plan, ObjectPlan on)
    {
        // Fill has already added the mistakes of the same plan and type, so they aren't added
        // again here. A handler that isn't found joins nothing.
        foreach (var (outlet, call) in plan.To(component.GetType()).Handlers)
            Mistakes.Try(call.Line, outlet.Name, () => new HandlerSearch(call, outlet, on, _references).Find()?.Join(component));
    }

    /// <summary>
    /// Components are created by Add, which puts them on a node; here they are refused, since a
    /// record or data object has none.
    /// </summary>
    static object Make(Type type, RecordPlan plan) => type.IsAssignableTo(typeof(Component))
        ? throw plan.Line.Mistake($"{type.Name} is a component, and belongs on an object")
        : Activator.CreateInstance(Makeable(type, plan))!;

    /// <summary>
    /// Interfaces count as abstract in reflection, so an element for an interface member without
    /// "is" gets the message that asks for a derived class.
    /// </summary>
    static Type Makeable(Type type, RecordPlan plan) => TemplateMember.CanMake(type) ? type
        : throw plan.Line.Mistake(type.IsAbstract ? $"{type.Name} is abstract; name a class derived from it" : $"{type.Name} can't be made without arguments");
}
