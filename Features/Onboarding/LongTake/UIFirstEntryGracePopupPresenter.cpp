/*
 * Fills a thank-you popup with a figure, plays its timeline and closes the popup when the timeline
 * ends. LoadContents does the first two and starts CloseAtEndAsync, which goes on by itself.
 */
#include "Features/Onboarding/LongTake/UIFirstEntryGracePopupPresenter.h"

#include "Data/Tables/Pipos/PipoFashionTables.h"
#include "Data/Tables/Village/VillageInteractionObjectTable.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Previews/Pipos/UIPipoFullImageRenderPresenter.h"

namespace Nimb::Game {

void UIFirstEntryGracePopupPresenter::LoadContents(VillageInteractionObjectKey key) {
    const auto& preset = (*_villageInteractionObjectTable)[key].PipoPresetKey;
    // An object without a preset leaves the figure as it is; the cheering is played either way.
    if (preset.HasValue()) _pipo->LoadContents((*_pipoPresetTable)[preset.Value()].Appearance, {});
    _pipo->PlayAnimation("Cheer");
    _timelineDirector->Play();
    // Not awaited, so LoadContents returns at once. It must follow Play, or the timeline would not
    // be playing yet and the popup would close immediately.
    CloseAtEndAsync();
}

Task<> UIFirstEntryGracePopupPresenter::CloseAtEndAsync() {
    // A director that has been destroyed also ends the wait. IfAlive ties it to this presenter,
    // whose _popupExit is needed afterwards.
    co_await IfAlive(*this, WaitWhile([this] { return _timelineDirector && _timelineDirector->IsPlaying(); }));
    _popupExit->ExitAsync();
}

void UIFirstEntryGracePopupPresenter::Describe(ComponentRecord<UIFirstEntryGracePopupPresenter>& record) {
    using Self = UIFirstEntryGracePopupPresenter;
    record.Fields<&Self::_pipo, &Self::_timelineDirector>();
    record.Injects<&Self::_pipoPresetTable, &Self::_villageInteractionObjectTable, &Self::_popupExit>();
}

namespace {
const RegisterComponent<UIFirstEntryGracePopupPresenter> registeredUIFirstEntryGracePopupPresenter;
}

}
