#include "Engine/Injection/Container.h"
#include "Engine/Objects/Scene.h"
#include "Framework/System/SceneObjects/SceneObjectEventBus.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Game/Hud/GlobalTabBarMask.h"
#include "Game/Hud/HudViews.h"
#include "Samples/Interface.h"

// What frames the village, without the village.
namespace Nimb::Samples {

using namespace Game;

namespace {

auto ShowHud(TabBarGroup group, std::string address = {}) {
    return [group, address](Scene&) {
        Container& container = InstallInterface();
        container.BindSingle<Framework::SceneObjectEventBus>();
        container.BindSingle<Framework::SceneObjectRegistry>();
        container.BindFactory<HudViews>(&HudViews::Make);
        container.BindSingle<GlobalTabBarMask>();
        container.Resolve<GlobalTabBarMask>().SetActive(group, "Sample", true);
        if (!address.empty()) OpenScreen(address);
    };
}

const Engine::RegisterScene hud("hud", ShowHud(TabBarGroup::MyVillage));
const Engine::RegisterScene hudVisit("hud-visit", ShowHud(TabBarGroup::SomeoneVillage));
const Engine::RegisterScene hudMenu("hud-menu", ShowHud(TabBarGroup::MyVillage, "UIMenuPopup"));

}

}
