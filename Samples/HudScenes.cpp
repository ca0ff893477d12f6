/*
 * Shows the game's frame of bars and corners on top of the interface that InstallInterface makes.
 * ShowHud returns a builder that adds the bindings of the hud and switches on one group of tabs.
 * The two scenes about a neighbour run that builder first and then start a task that resolves from
 * the same container. ShowHud binds in the active scene, while the tasks take the container of the
 * scene they are given, so the two have to be the same.
 */
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Pipeline/Sources/RecordSources.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/System/SceneObjects/SceneObjectEventBus.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Game/Flows/Prompts/AcquisitionGuideService.h"
#include "Game/Hud/GlobalTabBarMask.h"
#include "Game/Hud/HudViews.h"
#include "Game/Hud/Profiles/UserProfilePresenters.h"
#include "Game/Hud/TopGroups.h"
#include "Samples/Interface.h"

// What frames the village, without the village.
namespace Nimb::Samples {

using namespace Game;

namespace {

// As if there were a shop for everything.
struct OpenWays : MockAcquisitionGuideService {
    bool CanExecute(const AcquisitionGuide&) const override { return true; }
};

// The group and address are captured by value, since the builder runs long after this call. With
// an empty address no screen is opened over the hud.
auto ShowHud(TabBarGroup group, std::string address = {}) {
    return [group, address](Scene&) {
        Container& container = InstallInterface();
        container.BindSingle<Framework::SceneObjectEventBus>();
        container.BindSingle<Framework::SceneObjectRegistry>();
        container.BindInterfacesSingle<OpenWays>();
        container.BindFactory<HudViews>(&HudViews::Make);
        container.BindSingle<GlobalTabBarMask>();
        // The mask can be resolved here because it was bound one line earlier.
        container.Resolve<GlobalTabBarMask>().SetActive(group, "Sample", true);
        if (!address.empty()) OpenScreen(address);
    };
}

UserInfoRecord Neighbour() {
    UserInfoRecord neighbour;
    neighbour.User = SimpleUserRecord(Mid("bo"), "Bo Lindqvist", Level(7), {}, CreatorGrade::None, {});
    // Gives the neighbour a default Mypo instead of none.
    neighbour.Mypo.emplace();
    return neighbour;
}

// Once the corner shows the player himself, as it does at first.
Task<> ShowNeighbour(Container& container) {
    const SceneObject& corner = container.Resolve<HudViews>().TopLeft->Owner();
    co_await NextFrame();
    co_await NextFrame();
    // The state is set by its index, so 1 has to stay the other user's state in the corner's
    // controller.
    corner.GetComponent<Framework::SimpleFSMController>()->SetStateWithoutTransition(1);
    // The path is looked up by name and used unchecked, so renaming these objects in the hud
    // breaks the scene.
    const auto& view =
        *corner.GetTransform().Find("Content/OtherUser")->Owner().GetComponent<Framework::PipelineDefComponent>();
    // The record is added as a source before Connect, so that the view has it from the start.
    container.Resolve<Framework::IPipelineSystemFactory>()
        .Build(view)
        .Add(Framework::SourceOption_UserInfoRecord{Neighbour()})
        .Connect();
}

// The buttons do nothing, since there is no server to hear of them.
Task<> ShowProfile(Container& container) {
    const SceneObject* popup =
        co_await container.Resolve<Framework::PopupOpener>().OpenAsync("UIOtherUserProfilePopup");
    const UserProfileModelPointer model = MakeOwned<UIUserProfilePopupModel>();
    // The model is filled before the presenter loads it.
    model->UserInfoRecord.Set(Neighbour());
    model->SetSummary({12480, 31, 870, 2314});
    auto* view = popup->GetComponent<UIUserProfileSomeonePresenter>();
    // The qualified name calls the base's LoadContents itself, even where the derived presenter
    // hides or overrides it.
    view->UIUserProfileCommonPresenter::LoadContents(model);
}

const Engine::RegisterScene hud("hud", ShowHud(TabBarGroup::MyVillage));
const Engine::RegisterScene hudVisit("hud-visit", [](Scene& scene) {
    ShowHud(TabBarGroup::SomeoneVillage)(scene);
    // The task is not awaited: the builder returns, and the corner changes some frames later.
    ShowNeighbour(scene.GetContainer());
});
const Engine::RegisterScene hudMenu("hud-menu", ShowHud(TabBarGroup::MyVillage, "UIMenuPopup"));
const Engine::RegisterScene hudProfile("hud-profile", [](Scene& scene) {
    ShowHud(TabBarGroup::SomeoneVillage)(scene);
    ShowProfile(scene.GetContainer());
});

}

}
