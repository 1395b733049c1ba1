namespace Lampway;

/// <summary>The pool of a battle's soldiers.</summary>
public class SoldierSpawner : Spawner<SoldierSpawner, Soldier>
{
    /// <summary>Takes a soldier from the pool, or returns null if its template is missing or wrong. The caller must place and start it.</summary>
    public Soldier? GetSoldier(int id) => Get(id);

    public void PushSoldier(Soldier soldier) => Push(soldier);

    protected override string TemplateOf(int id) => PrefabPathUtils.Soldier(id);

    protected override void Made(Soldier soldier) => EventManager.OnSoldierObjectCreated(soldier);
}
