namespace Lampway;

/// <summary>The pool of a battle's soldiers.</summary>
public class SoldierSpawner : Spawner<SoldierSpawner, Soldier>
{
    /// <summary>Takes a soldier from the pool. The caller must place it, and call its <c>Init</c>.</summary>
    public Soldier? GetSoldier(int id) => Get(id);

    public void PushSoldier(Soldier soldier) => Push(soldier);

    protected override string TemplateOf(int id) => PrefabPathUtils.Soldier(id);

    protected override void Made(Soldier soldier) => EventManager.OnSoldierObjectCreated(soldier);
}
