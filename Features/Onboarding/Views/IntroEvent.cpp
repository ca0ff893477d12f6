/*
 * Queues a one-shot intro popup when the main scene part is set up, for a user without a submitted
 * nickname.
 */
#include "Features/Onboarding/Views/IntroEvent.h"

#include "Engine/Objects/Scene.h"
#include "Features/Onboarding/Views/InputNicknameEventPresenter.h"
#include "Features/Profiles/Names/UIUserNicknameInputPopup.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Game/Flows/PopupViews.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

Task<> IntroEvent::PlayAsync() const {
    // Asked again here, because the name may have been submitted between the reservation and this
    // turn.
    if (UIUserNicknameInputPopup::CheckSubmittedUserNickname(_user)) return {};
    return PopupViews::ShowAsync<InputNicknameEventPresenter>(_popups, "IntroView", [](auto&) {});
}

namespace {

void ReserveIntro(Scene& scene) {
    Container& services = scene.GetContainer();
    const auto& user = services.Resolve<UserRecord>();
    if (UIUserNicknameInputPopup::CheckSubmittedUserNickname(user)) return;
    // The event keeps references to the user record and the popup opener, so both must outlive the
    // reservation.
    services.Resolve<InterruptionManager>().Reserve(
        InterruptionType::OneShot, std::make_shared<IntroEvent>(user, services.Resolve<Framework::PopupOpener>()));
}

const Framework::RegisterMainScenePart registeredIntro("Intro", [](Container&) {}, &ReserveIntro);

}

}
