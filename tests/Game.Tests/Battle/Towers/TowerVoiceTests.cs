/*
 * Checks that a tower's crew speaks once it is built, and again only for the first level of a
 * skill.
 */
namespace Lampway.Tests;

public class TowerVoiceTests : AudioTest
{
    [TestCase(TowerType.Archer, "archer")]
    [TestCase(TowerType.Barrack, "barracks")]
    [TestCase(TowerType.Mage, "mage")]
    [TestCase(TowerType.Golem, "golem")]
    public void A_crew_reports_after_the_hammers_and_is_pleased_with_a_skill_once(TowerType family, string crew)
    {
        var tower = TowerSpawner.Instance.GetTower((int)family, level: 3, branch: 1)!;
        tower.InitTower(new Node("spot").Add<TowerPointController>());
        // Silent at 0.4 seconds, heard at 0.8: the report has to start in between.
        Assert.That(VoicesAfter(.4f), Is.Empty);
        Assert.That(VoicesAfter(.4f), Is.EqualTo([$"voices/{crew}-reports"]));

        // Lets the previous voice end, since VoicesAfter lists whatever is still audible.
        Player.Step(2);
        tower.OnUpgradeSkill(1);
        Assert.That(VoicesAfter(.1f), Is.EqualTo([$"voices/{crew}-learns"]));

        Player.Step(2);
        tower.OnUpgradeSkill(1);
        Assert.That(VoicesAfter(.1f), Is.Empty);
    }

    List<string> VoicesAfter(float seconds)
    {
        Player.Step(seconds);
        return Audible().FindAll(name => name.StartsWith("voices/"));
    }
}
