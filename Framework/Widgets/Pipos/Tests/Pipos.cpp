#include "Data/Tables/Items/ItemTable.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Records/JsonReader.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Looks/Tests/LooksTest.h"
#include "Framework/Widgets/Pipos/UIPerkCategoryIcon.h"
#include "Framework/Widgets/Pipos/UIPerkTalentIcon.h"
#include "Framework/Widgets/Pipos/UIPipoLevelIconListPresenter.h"

namespace Nimb::Framework {

struct Pipos : LooksTest {};

TEST_F(Pipos, LevelsBeginAsGhosts) {
    auto& controller = Add<SimpleFSMController>("states");
    std::string icons;
    for (const char* name : {"a", "b", "c", "d", "e"}) {
        Add<Animator>(name);
        Make<UIPipoLevelIconPresenter>(std::string(R"({"_levelIconsAnimator": ")") + name + "\"}",
                                       &dynamic_cast<Component*>(objects[name])->Owner());
        icons += (icons.empty() ? "\"" : ", \"") + std::string(name) + "\"";
    }
    auto& list =
        Make<UIPipoLevelIconListPresenter>(R"({"_pipoLevelFSMController": "states", "_levelIcons": [)" + icons + "]}");
    const auto played = [this](const char* name) {
        return dynamic_cast<Animator*>(objects[name])->CurrentState().ShortNameHash;
    };
    list.LoadContents(Level(4), PipoGainState::BeforeLevelUp, PlayAnimation::Yes);
    EXPECT_EQ(5, controller.CurrentState());
    EXPECT_EQ(Animator::NameToHash("Ghost"), played("e"));
    list.LoadContents(Level(4), PipoGainState::AfterLevelUp, PlayAnimation::Yes);
    EXPECT_EQ(4, controller.CurrentState());
    EXPECT_EQ(Animator::NameToHash("Active"), played("d"));
    list.LoadContents(Level::Zero, PipoGainState::New, PlayAnimation::Yes);
    EXPECT_EQ(0, controller.CurrentState());
}

TEST_F(Pipos, CategoriesWithoutAnIconHaveTheFallback) {
    auto& background = Add<UIImage>("background");
    Add<UIImage>("icon");
    PerkCategoryIconCatalog catalog;
    catalog.Entries = {{PerkCategoryKey("Cook"), {}, Color::Green}};
    catalog._all.BackgroundColor = Color::Blue;
    catalog._fallback.BackgroundColor = Color::Red;
    objects["catalog"] = &catalog;
    auto& icon = Make<UIPerkCategoryIcon>(
        R"({"_backgroundImage": "background", "_iconImage": "icon", "_perkCategoryIconCatalog": "catalog"})");
    for (const auto& [key, color] : {std::pair{"Cook", Color::Green}, {"All", Color::Blue}, {"Smith", Color::Red}}) {
        icon.LoadContents(PerkCategoryKey(key));
        EXPECT_EQ(color, background.Color) << key;
    }
}

TEST_F(Pipos, TalentsMayBeMissing) {
    Add<UIImage>("image");
    Make<UIElementImageAsync>(R"({"_image": "image"})", &AddObject("async"));
    auto& icon = Make<UIPerkTalentIcon>(R"({"_iconImage": "async"})");
    icon.LoadContents(nullptr, Level::Zero);
    EXPECT_TRUE(icon.Owner().IsActiveSelf());
    icon.HandleOnClick();
    Fill(icon, R"({"_hideOnEmptyTalent": true})");
    icon.LoadContents(nullptr, Level::Zero);
    EXPECT_FALSE(icon.Owner().IsActiveSelf());
}

}
