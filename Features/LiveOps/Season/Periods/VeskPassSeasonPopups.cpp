/*
 * Shows one popup when a season begins and another when it nears its end, and remembers in the
 * preferences which season was told. Events around a trigger behaviour set and clear a flag, and
 * WaitForTurnAsync waits while it is set. The prompts do not look at that flag themselves, so a
 * caller that wants its turn has to wait first. The end popup gives its answer when it is
 * destroyed.
 */
#include "Features/LiveOps/Season/Periods/VeskPassSeasonPopups.h"

#include "Base/Types/TimeParsing.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Assets/LoadedFromFileTextureRepo.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIVeskPassStartPopupPresenter> registeredUIVeskPassStartPopupPresenter;
const RegisterComponent<UIVeskPassEndPopupPresenter> registeredUIVeskPassEndPopupPresenter;
}

VeskPassSeasonPopups::VeskPassSeasonPopups(const Services& services) : _services(services) {
    // The inner handler copies isPending, since it is called long after this constructor has
    // returned.
    const auto subscribe = [this](auto& event, bool isPending) {
        _subscriptions += event.Subscribe([this, isPending](const auto&) { _pendingVeskPassStartPopup = isPending; });
    };
    subscribe(services.Events.OnBeforeExecuteTriggerBehaviour, true);
    subscribe(services.Events.OnAfterExecuteTriggerBehaviour, false);
}

Task<> VeskPassSeasonPopups::WaitForTurnAsync() const {
    return WaitWhile([this] { return _pendingVeskPassStartPopup; });
}

Task<bool> VeskPassSeasonPopups::PromptVeskPassStartPopupAsync(const VeskPassPeriodInfo& season) {
    PrefInt& lastTold = _services.Preferences.LastCheckedVeskPassKeyStartPopup;
    // Only the last key is kept. After seasons 1 and 2 the stored value is 2, so season 1 would be
    // told again if it came back.
    if (lastTold.TryGet() == season.Key.GetValue()) co_return false;
    // The season is used by reference after the wait, so it must live until the task ends.
    co_await PopupViews::ShowAsync<UIVeskPassStartPopupPresenter>(
        _services.Popups, "UIVeskPassStartPopup",
        [&textures = _services.Textures, &season, &lastTold](UIVeskPassStartPopupPresenter& popup) {
            popup.LoadContents(season.StartTitle, textures.LoadTexture(season.PassImage.Start));
            // Not before he can see it: whoever leaves the game meanwhile is told the next time.
            lastTold.Set(season.Key.GetValue());
        });
    co_return true;
}

Task<bool> VeskPassSeasonPopups::PromptVeskPassEndPopupAsync(const VeskPassPeriodInfo& season) {
    PrefInt& lastTold = _services.Preferences.LastCheckedVeskPassKeyNotMuchTimeLeftPopup;
    if (lastTold.TryGet() == season.Key.GetValue()) co_return false;
    auto* popup = co_await PopupViews::OpenAsync<UIVeskPassEndPopupPresenter>(_services.Popups, "UIVeskPassEndPopup");
    popup->LoadContents(ToUtcTime(season.EndDate));
    // Stored before the wait for the result, so leaving the game with the popup open does not
    // bring it back.
    lastTold.Set(season.Key.GetValue());
    co_return co_await popup->WaitForResult();
}

// Defined here because the header only forward declares ManagedTexture, and unique_ptr needs the
// full type to delete it.
UIVeskPassStartPopupPresenter::~UIVeskPassStartPopupPresenter() = default;

void UIVeskPassStartPopupPresenter::LoadContents(const TextKey& title,
                                                 std::unique_ptr<Framework::ManagedTexture> texture) {
    // The popup takes the texture over and keeps it, because the image is only given what the
    // texture holds.
    _texture = std::move(texture);
    _image->Texture = _texture->Texture();
    _titleText->Text = (*_textRepo)[title];
}

void UIVeskPassStartPopupPresenter::Describe(ComponentRecord<UIVeskPassStartPopupPresenter>& record) {
    using Self = UIVeskPassStartPopupPresenter;
    record.Fields<&Self::_image, &Self::_titleText>();
    record.Injects<&Self::_textRepo>();
}

void UIVeskPassEndPopupPresenter::LoadContents(UtcTime endTime) {
    // Running out does not close the popup. It sets what OnDestroy will report: true after the
    // end, false when closed earlier.
    _timer->SetTimer(endTime, {}, [this] { _isExpired = true; });
}

void UIVeskPassEndPopupPresenter::Describe(ComponentRecord<UIVeskPassEndPopupPresenter>& record) {
    record.Fields<&UIVeskPassEndPopupPresenter::_timer>();
}

}
