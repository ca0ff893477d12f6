/*
 * Registers a screen component under "UIStallPanel" and three scenes that open it. Each scene
 * installs the interface and starts a coroutine that pushes the panel, waits for its layout and
 * then runs one step on its component: either nothing or one of the two click handlers, called
 * directly. The component fills its widgets in OnStart, through the handles and services that
 * Describe lists.
 */
#include "Base/Time/ClockUtils.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Widgets/Currencies/TopCurrencyListOpener.h"
#include "Framework/Widgets/Items/UIContentsLoaderItemInfo.h"
#include "Framework/Widgets/Items/UIItemDetailTooltipManager.h"
#include "Framework/Widgets/Items/UIItemSimpleTooltipOpener.h"
#include "Framework/Widgets/Prices/UIPurchaseButtonElement.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"
#include "Framework/Widgets/Tooltips/UICommonTooltipOpener.h"
#include "Samples/Interface.h"

// A stall that sells one thing until it closes: an item with its tooltips, prices, a timer and the player's purse.
namespace Nimb::Samples {

using namespace Framework;

namespace {

class UIStallPanelPresenter : public Component {
public:
    void OnStart() override {
        _titleText->Text = "Market stall";
        _item->LoadContents(Ticket, 3);
        // 95 * 60'000 is 5,700,000 milliseconds, so the timer ends 95 minutes after the time that
        // the injected clock tells at the start.
        _closingTimer->SetTimer(ClockUtils::Now(*_clock) + Milliseconds(95 * 60'000));
        _price->SetUpPrice(PurchasePriceModel::Currency(Crystal(900), 1200, 1200), "3 left today", PriceIcon::Shown);
        _price->ResetAdditionalInfo();
        _currencyOpener->Show(UICurrencyType::Crystal | UICurrencyType::GreenEssence | UICurrencyType::BlockPiece,
                              Alignment::UpperRight, Owner().GetRectTransform());
    }
    void HandleOnClickWhatIsIt() {
        _itemTooltipOpener->Open(dynamic_cast<RectTransform&>(_item->GetIconTransform()), Ticket);
    }
    void HandleOnClickHint() {
        _tooltipOpener->Open(dynamic_cast<RectTransform&>(_item->GetIconTransform()),
                             TextKey("Stall.TheStallClosesSoon"));
    }

    static void Describe(ComponentRecord<UIStallPanelPresenter>& record) {
        using Self = UIStallPanelPresenter;
        record.Fields<&Self::_titleText, &Self::_item, &Self::_closingTimer, &Self::_price>();
        record.Operations<&Self::HandleOnClickWhatIsIt, &Self::HandleOnClickHint>();
        // These pointers start as null and are used without a check, so a new service has to be
        // listed here as well as declared below.
        record.Injects<&Self::_clock, &Self::_currencyOpener, &Self::_itemTooltipOpener, &Self::_tooltipOpener>();
    }

private:
    // Shared by the item and its tooltip, so that both tell of the same thing.
    static const ItemKey Ticket;

    Handle<UIText> _titleText;
    Handle<UIContentsLoaderItemInfo> _item;
    Handle<UIElementTimer> _closingTimer;
    Handle<UIPurchaseButtonElement> _price;
    IClock* _clock = nullptr;
    TopCurrencyListOpener* _currencyOpener = nullptr;
    UIItemSimpleTooltipOpener* _itemTooltipOpener = nullptr;
    UICommonTooltipOpener* _tooltipOpener = nullptr;
};

const ItemKey UIStallPanelPresenter::Ticket = ItemKey(FunctionalItemKey(1));

const RegisterScreen<UIStallPanelPresenter> registeredUIStallPanelPresenter("UIStallPanel");

// The step is taken by value because a coroutine keeps its own copy of such parameters. A
// reference could dangle after the first wait, when the caller has long returned.
Task<> OpenStallAsync(std::function<void(UIStallPanelPresenter&)> step) {
    co_await NextFrame();
    SceneObject* panel = co_await Scenes::Active().GetContainer().Resolve<PanelOpener>().PushAsync("UIStallPanel");
    // Tooltips point at places that are known from the first layout on.
    co_await NextFrame();
    co_await NextFrame();
    // Both pointers are followed unchecked: the screen pushed above must carry this component.
    step(*panel->GetComponent<UIStallPanelPresenter>());
}

BuildScene After(std::function<void(UIStallPanelPresenter&)> step) {
    return [step = std::move(step)](Scene&) {
        InstallInterface();
        // Passes a copy and keeps the captured step, so the same scene can be built again.
        OpenStallAsync(step);
    };
}

const RegisterScene stall("screens-widgets", After([](auto&) {}));
const RegisterScene item("screens-item-tooltip", After([](auto& panel) { panel.HandleOnClickWhatIsIt(); }));
const RegisterScene hint("screens-tooltip", After([](auto& panel) { panel.HandleOnClickHint(); }));

}

}
