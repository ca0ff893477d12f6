#include "Features/Onboarding/FirstEntry/FirstEntry.h"

#include "Base/Types/Hold.h"
#include "Base/Types/KeySets.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Onboarding/FirstEntry/IntroCinematicPlayFlow.h"
#include "Features/Profiles/Looks/SelectMypoPresetPanelOpener.h"
#include "Features/Profiles/Looks/UISelectMypoPresetPanelPresenter.h"
#include "Features/Profiles/Names/EditUserNameFlow.h"
#include "Features/Profiles/Names/UIUserNicknameInputPopup.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Game/Analytics/Events/FunnelLogger.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

Task<> FirstEntry::RunAsync(Subscription cover) {
    const Subscription covered = std::move(cover);
    // There is nothing to go back to.
    const Subscription withoutBackKey = Hold(_services.BackKey, *this);
    Panel panel;
    const Subscription removed([&panel] {
        if (panel) panel->Destroy();
    });
    co_await IfAlive(*this, IntroduceAsync(panel));
    if (!_services.Preferences.HasSeenFirstEntryLongTake.GetOrDefault()) co_await IfAlive(*this, ShowFilmAsync(panel));
}

Task<> FirstEntry::IntroduceAsync(Panel& panel) {
    const bool hasLooks = _services.Mypo.PipoCostumeAppearance.has_value();
    const bool hasName = UIUserNicknameInputPopup::CheckSubmittedUserNickname(_services.User);
    if (hasLooks && hasName) co_return;
    _services.Funnel.Log(FunnelLogKeys::BeginMypoAndNameSet);
    if (!hasLooks) {
        panel = co_await IfAlive(*this, _services.Looks.OpenAsync());
        co_await IfAlive(*this, panel->WaitForSelect());
    }
    if (!hasName) {
        co_await IfAlive(*this, KeepBackgroundAsync(panel));
        co_await IfAlive(*this, _services.Names.RunAsync(ShowAlert::No));
    }
    _services.Funnel.Log(FunnelLogKeys::EndMypoAndNameSet);
}

Task<> FirstEntry::ShowFilmAsync(Panel& panel) {
    const Task<SceneObject*> film = IntroCinematicPlayFlow::LoadAsync();
    co_await IfAlive(*this, KeepBackgroundAsync(panel));
    co_await IfAlive(*this, _services.Film.OpenAndWaitIntroCinematicAsync(film, panel->Owner().GetTransform()));
    _services.Preferences.HasSeenFirstEntryLongTake.Set(true);
}

Task<> FirstEntry::KeepBackgroundAsync(Panel& panel) {
    if (panel) co_return;
    panel = co_await IfAlive(*this, _services.Looks.OpenAsync());
    co_await panel->EmptyShowAsync();
}

}
