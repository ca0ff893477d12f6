/*
 * Fills a simple tooltip for any item and adds a countdown for season currencies. The item info
 * loader supplies texts and icon, and a state controller picks the layout: ordinary, season
 * running or season over. A season currency starts in the running state, and its timer's callback
 * moves it to the ended one.
 */
#include "Framework/Widgets/Items/UIItemSimpleTooltip.h"

#include "Base/Types/TimeParsing.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Data/Texts/Keys/TimerTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Interface/LayoutTypes.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Framework {

namespace {
const RegisterScreen<UIItemSimpleTooltip> registeredUIItemSimpleTooltip("UIItemSimpleTooltip");
}

void UIItemSimpleTooltip::SetState(State state) {
    // The number is the position in the state list in Describe, so the enum and that list must
    // keep the same order: SeasonRunning is 1, the state with the timer.
    _simpleFSMController->SetStateWithoutTransition(static_cast<int>(state));
}

void UIItemSimpleTooltip::LoadContents(const ItemKey& itemKey, Sprite* overrideIcon) {
    _itemInfoContentLoader->LoadContents(itemKey);
    _itemInfoContentLoader->HideAmount();
    // The view is reused, so a countdown from an earlier season item must not go on and change the
    // state of this one.
    _seasonCurrencyTimer->Stop();
    if (const auto season = itemKey.TryCast<SeasonCurrencyKey>()) {
        ShowSeason(*season);
    } else {
        SetState(State::Ordinary);
    }
    // Without either icon, the override is dropped silently.
    UIElementImageAsync* icon = _icon ? _icon.Get() : _itemInfoContentLoader->Icon();
    if (overrideIcon && icon) icon->SetSprite(overrideIcon);
    // Texts and state may have changed the size, and the opener places the tooltip right after
    // this call, so the layout cannot wait.
    LayoutRebuilder::ForceRebuildLayoutImmediate(Owner().GetRectTransform());
}

void UIItemSimpleTooltip::ShowSeason(SeasonCurrencyKey key) {
    SetState(State::SeasonRunning);
    _seasonCurrencyTimer->SetTimer(ToUtcTime((*_seasonCurrencyTable)[key].EndDate),
                                   {.Text = (*_textRepo)[TimerTextKeys::RemainTimeFormat]}, [self = Handle(this)] {
                                       if (self) self->SetState(State::SeasonEnded);
                                   });
}

void UIItemSimpleTooltip::Describe(ComponentRecord<UIItemSimpleTooltip>& record) {
    using Self = UIItemSimpleTooltip;
    record.Fields<&Self::_itemInfoContentLoader>();
    record.Field<&Self::_icon>().With(LeftOut{});
    record.Field<&Self::_simpleFSMController>().With(
        States{{{"Ordinary", {}}, {"Season", {"_seasonCurrencyTimer"}}, {"Season is over", {}}}});
    record.Field<&Self::_seasonCurrencyTimer>().With(Label{""});
    record.Injects<&Self::_textRepo, &Self::_seasonCurrencyTable>();
}

}
