namespace Lampway;

// Lantern Night's main screen. Screens of older feasts have class names of their own; those of new feasts don't need any.
public class ZizezPoupScene : FeastHubScene;
public class ZizezLevelPassScene : FeastPassScene;
public class ZizezExchangeScene : FeastExchangeScene;
public class ZizezBundleScene : FeastBundleScene
{
    public override void Created() => offers.onBought += () => EventDispatcher.Instance.PostEvent(EventID.ReloadHalloween);
}

public class ZizezEventInfoPopup : SceneController;
[Kept] public class UIHalloweenCurrencyData : FeastCurrencyUI;

public class ChristmasPoupScene : FeastHubScene;
public class ChristmasLevelPassScene : FeastPassScene;
public class ChristmasExchangeScene : FeastExchangeScene;
public class ChristmasBundleScene : FeastBundleScene;
[Kept] public class UIChristmasCurrencyData : FeastCurrencyUI;

public class NewYearExchangeScene : FeastExchangeScene;
public class NewYearBundleScene : FeastBundleScene;
[Kept] public class UINewYearCurrencyData : FeastCurrencyUI;
