namespace Runtime;

/// <summary>Builds a world's prototype from a plan: first all objects and components, so that values can point at any of them, then their members.</summary>
sealed class PrototypeBuilder
{
    readonly World _world;
    readonly Prototype _prototype;
    readonly TemplateReferences _references;
    readonly Dictionary<ObjectPlan, Node> _nodes = [];
    readonly List<(RecordPlan Plan, Component Component, ObjectPlan On)> _components = [];
    readonly List<(RecordPlan Plan, Component Component)> _sound = [];

    public PrototypeBuilder(World world, Prototypes prototypes, Prototype prototype) =>
        (_world, _prototype, _references) = (world, prototype, new TemplateReferences(world, _nodes, prototypes, prototype));

    List<ContentException> Mistakes => _prototype.Mistakes;

    public void Build(TemplatePlan plan)
    {
        Mistakes.AddRange(plan.Mistakes.DistinctBy(it => it.Message));
        if (plan.Data is { } data)
            Mistakes.Try(data.Line, data.Class!.Name, () => Fill(_prototype.Made = Make(data.Class, data), data, holder: null));
        if (plan.Root is { } root)
            BuildTree(root);
    }

    /// <summary>Asks the components whose members could all be set what else is wrong with them.</summary>
    public void AskComponents()
    {
        foreach (var (plan, component) in _sound)
            Mistakes.Try(plan.Line, plan.Class!.Name, () => Mistakes.AddRange(component.Mistakes().Select(plan.Line.Mistake)));
    }

    void BuildTree(ObjectPlan root)
    {
        _prototype.Made = Frame(root, Node.Prototype(_world, root.Name));
        foreach (var (plan, component, on) in _components)
        {
            var before = Mistakes.Count;
            Fill(component, plan, component);
            Join(component, plan, on);
            if (Mistakes.Count == before)
                _sound.Add((plan, component));
        }
        foreach (var (plan, node) in _nodes)
            ObjectAttributes.Apply(plan, node, Mistakes);
    }

    Node Frame(ObjectPlan plan, Node node)
    {
        _nodes[plan] = node;
        if (ObjectAttributes.LacksBox(plan, node.Parent))
            node.Add<Box>();
        foreach (var component in plan.Components)
            Mistakes.Try(component.Line, component.Class!.Name, () => _components.Add((component, node.Add(Makeable(component.Class, component)), plan)));
        foreach (var child in plan.Children)
            Frame(child, new Node(child.Name, node));
        return node;
    }

    /// <param name="holder">The component that it is or lies in; null in a data file.</param>
    void Fill(object target, RecordPlan plan, Component? holder)
    {
        var members = TemplateMember.Of(target.GetType());
        CheckNames(target, plan, members);
        foreach (var member in members)
        {
            if (plan.Values.TryGetValue(member.Name, out var value))
                Set(member, value.Line, () => Read(member, value));
            else if (plan.Records.TryGetValue(member.Name, out var records))
                Set(member, records[0].Line, () => MakeRecords(member, records, holder));
            else if (member.Written == WrittenAs.Reference || member.IsRequired)
                Set(member, plan.Line, () => LeftOut(member, target, plan, holder));
        }

        void Set(TemplateMember member, MarkupLine line, Func<List<object>> read) => Mistakes.Try(line, member.Name, () =>
        {
            if (read() is { Count: > 0 } items)
                member.Set(target, items);
        });
    }

    void CheckNames(object target, RecordPlan plan, TemplateMember[] members)
    {
        var type = target.GetType();
        var outlets = target is Component ? Outlet.Of(type) : Outlet.None;
        foreach (var (name, value) in plan.Values)
        {
            if (!outlets.ContainsKey(name) && !(name == "is" && plan.Class == null))
                Check(name, value.AttributeLine);
        }
        foreach (var (name, records) in plan.Records)
            Check(name, records[0].Line);

        void Check(string name, MarkupLine line)
        {
            if (!Array.Exists(members, member => member.Name == name))
                Mistakes.Add(line.Mistake($"{type.Name} has no '{name}'{Spelling.Hint(name, members.Select(it => it.Name).Concat(outlets.Keys))}"));
        }
    }

    List<object> Read(TemplateMember member, MarkupValue value) => member.IsList
        ? [.. value.Words().SelectMany(word => Mistakes.Try(() => _references.Read(word, member.ItemType, several: true)) ?? [])]
        : _references.Read(value, member.ItemType, several: false);

    List<object> MakeRecords(TemplateMember member, List<RecordPlan> plans, Component? holder)
    {
        if (member.Written != WrittenAs.Record && !member.ItemType.IsInterface)
            throw plans[0].Line.Mistake($"{member.Name} can't be written as an element");
        if (plans.Count > 1 && !member.IsList)
            throw plans[1].Line.Mistake($"{member.Name} is written twice");

        List<object> records = [];
        foreach (var plan in plans)
            Mistakes.Try(plan.Line, member.Name, () => records.Add(MakeRecord(member.ItemType, plan, holder)));
        return records;
    }

    object MakeRecord(Type type, RecordPlan plan, Component? holder)
    {
        if (plan.Values.TryGetValue("is", out var named))
            type = ClassIndex.Of(_world.Content.Files).Find(named.Text, type, named.Line);

        var record = Make(type, plan);
        Fill(record, plan, holder);
        if (holder != null && !type.IsValueType)
            (holder.Records ??= []).Add(record);
        return record;
    }

    /// <summary>What a member takes that the file says nothing about; nothing if it stays as it is.</summary>
    List<object> LeftOut(TemplateMember member, object target, RecordPlan plan, Component? holder)
    {
        var isReference = member.Written == WrittenAs.Reference;
        if (isReference && _references.OfOwnName(member, plan) is { } named)
            return named;
        if (!member.IsRequired || !member.IsEmpty(target))
            return [];
        if (isReference && !member.IsList && holder != null && TemplateReferences.ComponentOf(holder.Node, member.ItemType, but: target) is { } own)
            return [own];
        return plan.Homes.Exists(home => home.LacksPart) ? [] : throw plan.Line.Mistake($"{member.Name} is missing");
    }

    void Join(Component component, RecordPlan plan, ObjectPlan on)
    {
        foreach (var (name, outlet) in Outlet.Of(plan.Class!))
        {
            foreach (var call in plan.Values.GetValueOrDefault(name)?.Words() ?? [])
                Mistakes.Try(call.Line, name, () => new HandlerSearch(call, outlet, on, _references).Find()?.Join(component));
        }
    }

    static object Make(Type type, RecordPlan plan) => type.IsAssignableTo(typeof(Component))
        ? throw plan.Line.Mistake($"{type.Name} is a component, and belongs on an object")
        : Activator.CreateInstance(Makeable(type, plan))!;

    static Type Makeable(Type type, RecordPlan plan) => TemplateMember.CanMake(type) ? type
        : throw plan.Line.Mistake(type.IsAbstract ? $"{type.Name} is abstract; name a class derived from it" : $"{type.Name} can't be made without arguments");
}
