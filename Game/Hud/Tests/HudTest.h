/*
 * Sets up the head-up display for tests, with the real art and the bindings it needs. While the
 * fixture is built, InstallHud fills the container and resolves the stacks, then the views are
 * resolved, and the constructor asks for all groups under the name Test. Tests change requests,
 * let frames pass and read the outcome with Seen and Place. At the end the log must hold nothing
 * unexpected.
 */
#pragma once

#include <sstream>

#include "Base/Scenes/EngineApp.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/Tests/ProgramArt.h"
#include "Engine/DefaultScreens/ScreenCatalog.h"
#include "Framework/Pipeline/Tests/PipelineTest.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/SceneObjects/SceneObjectEventBus.h"
#include "Framework/System/SceneObjects/SceneObjectRegistry.h"
#include "Framework/System/SystemInstaller.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Game/Hud/GlobalTabBarMask.h"
#include "Game/Hud/TabBar/UIGlobalTabBar.h"
#include "Game/Hud/TopGroups.h"
#include "Game/Hud/TopLeftGroupManager.h"

namespace Nimb::Game {

// With the screens as the art has them.
class HudTest : public Framework::PipelineTest {
protected:
    HudTest() {
        all.SetAll("Test", true);
        Frames(5);
    }
    void TearDown() override {
        PipelineTest::TearDown();
        // The flag is global and would otherwise carry over into the next test. The log is read
        // last, so that it includes what is written while tearing down.
        ApplicationState::SetIsQuitting(false);
        EXPECT_EQ("", TakeLogOfHud());
    }
    // What features show in the places of the head-up display is unknown here.
    std::string TakeLogOfHud() {
        std::istringstream log(TakeLog());
        std::string known;
        for (std::string line; std::getline(log, line);) {
            if (!line.ends_with("there is no such class of components")) known += line + "\n";
        }
        return known;
    }

    GlobalUIActiveStackCollection& InstallHud() {
        // The catalog is shared by all tests of the process, so the screens are added once, by the
        // initialiser of a static.
        [[maybe_unused]] static const bool areScreensKnown = (AddScreens(AssetCatalog::Instance()), true);
        AddProgramArt();
        Framework::SystemInstaller::InstallInterface(container);
        TakeLog();  // Not all types of the art are known here.
        container.BindFactory<Framework::Alert>([this](Container&) {
            // Tests find this root by its name and count its children as alerts.
            return MakeOwned<Framework::Alert>(SceneObject::Create<RectTransform>("Alerts"), texts);
        });
        container.BindSingle<Framework::SceneObjectEventBus>();
        container.BindSingle<Framework::SceneObjectRegistry>();
        container.BindFactory<HudViews>(&HudViews::Make);
        container.BindSingle<TopLeftGroupActiveStack>();
        container.BindSingle<TopRightGroupActiveStack>();
        container.BindSingle<GlobalTabBarActiveStack>();
        container.BindInterfacesAndSelfSingle<GlobalUIActiveStackCollection>();
        container.BindSingle<GlobalTabBarMask>();
        container.BindSingle<TopLeftGroupManager>();
        return container.Resolve<GlobalUIActiveStackCollection>();
    }
    // A hidden group stays active and merely has its Content moved up out of sight, so the height
    // tells whether it is seen. The tab bar is judged by its activity instead.
    static bool IsSeen(const Component& group) {
        return group.GetTransform().Find("Content")->Owner().GetRectTransform().AnchoredPosition().y < 1;
    }
    std::string Seen() const {
        std::string seen;
        if (IsSeen(*views.TopLeft)) seen += "left ";
        if (IsSeen(*views.TopRight)) seen += "right ";
        if (views.TabBar->Owner().IsActiveInHierarchy()) seen += "tabs";
        return seen;
    }
    // What the upper left corner tells of.
    std::string Place() const {
        std::string shown;
        const Transform& contents = *views.TopLeft->GetTransform().Find("Content");
        for (int i = 0; i < contents.ChildCount(); ++i) {
            if (contents.GetChild(i).Owner().IsActiveSelf()) shown += contents.GetChild(i).Name();
        }
        return shown;
    }

    // This has to stay above views: members are initialised in the order of their declaration, and
    // the views can be resolved only after InstallHud has bound them.
    GlobalUIActiveStackCollection& all = InstallHud();
    const HudViews& views = container.Resolve<HudViews>();
};

}
