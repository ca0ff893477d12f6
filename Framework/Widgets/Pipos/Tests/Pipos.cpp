/*
 * Checks the level icons, category icons, talent descriptions and talent icons of Pipos.
 * Components are made from JSON in which a string names an object put there before, so the parts
 * must be created ahead of whatever refers to them. Services such as texts and tables are bound in
 * the container before the components that need them are made.
 */
#include "Data/Tables/Items/ItemTable.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Data/Tables/TableType.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Records/Json.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Looks/Tests/LooksTest.h"
#include "Framework/Widgets/Pipos/UIPerkCategoryIcon.h"
#include "Framework/Widgets/Pipos/UIPerkPipoTalentInfoPresenter.h"
#include "Framework/Widgets/Pipos/UIPerkTalentIcon.h"
#include "Framework/Widgets/Pipos/UIPipoLevelIconListPresenter.h"

namespace Nimb::Framework {

struct Pipos : LooksTest {};

TEST_F(Pipos, LevelsBeginAsGhosts) {
    auto& controller = Add<SimpleFSMController>("states");
    std::string icons;
    for (const char* name : {"a", "b", "c", "d", "e"}) {
        Add<Animator>(name);
        // The presenter goes onto the object of its animator, so the same name serves for both.
        Make<UIPipoLevelIconPresenter>(std::string(R"({"_levelIconsAnimator": ")") + name + "\"}",
                                       &dynamic_cast<Component*>(objects[name])->Owner());
        icons += (icons.empty() ? "\"" : ", \"") + std::string(name) + "\"";
    }
    auto& list =
        Make<UIPipoLevelIconListPresenter>(R"({"_pipoLevelFSMController": "states", "_levelIcons": [)" + icons + "]}");
    const auto played = [this](const char* name) {
        return dynamic_cast<Animator*>(objects[name])->CurrentState().ShortNameHash;
    };
    // Before the gain, level 4 is shown as 4 + 1 = 5, and the fifth icon plays the ghost.
    list.LoadContents(Level(4), PipoGainState::BeforeLevelUp, PlayAnimation::Yes);
    EXPECT_EQ(5, controller.CurrentState());
    EXPECT_EQ(Animator::NameToHash("Ghost"), played("e"));
    // After the gain the state is the level itself, and the icon at index 4 - 1 = 3, which is d,
    // plays Active.
    list.LoadContents(Level(4), PipoGainState::AfterLevelUp, PlayAnimation::Yes);
    EXPECT_EQ(4, controller.CurrentState());
    EXPECT_EQ(Animator::NameToHash("Active"), played("d"));
    // Level zero has no icon to play, so even with an animation asked for only the state changes.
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
    // Gives the catalog a name that the JSON below can refer to, so the icon uses it and not the
    // default one.
    objects["catalog"] = &catalog;
    auto& icon = Make<UIPerkCategoryIcon>(
        R"({"_backgroundImage": "background", "_iconImage": "icon", "_perkCategoryIconCatalog": "catalog"})");
    // Cook has an entry, All is answered by a member of its own, and Smith is in neither place and
    // gets the fallback.
    for (const auto& [key, color] : {std::pair{"Cook", Color::Green}, {"All", Color::Blue}, {"Smith", Color::Red}}) {
        icon.LoadContents(PerkCategoryKey(key));
        EXPECT_EQ(color, background.Color) << key;
    }
}

// One item, and texts that are named by their keys.
struct TalentTexts : ITextProvider, ITableLoader {
    // A key is its own text, so a case can write its pattern straight into a TextKey.
    std::optional<std::string> TryGet(const TextKey& key) const override { return key.Text(); }
    void Clear() override {}
    // Only the functional items have a row, the Seed with key 7; the other tables are empty but
    // still parse.
    std::shared_ptr<void> LoadTable(const TableType& type) override {
        const bool isItems = type.Metadata.JsonFilename == "ItemTable_Functional";
        return TableLoadUtils::ParseTable(type, isItems ? R"([{"Key": 7, "Name": "Seed"}])" : "[]");
    }
    std::shared_ptr<void> LoadSettings(const TableType& type) override {
        return TableLoadUtils::ParseTable(type, "{}");
    }
};

TEST_F(Pipos, TalentsSayWhatTheyBringAtALevel) {
    TalentTexts tables;
    // The repo owns a second instance for its texts, while the one above serves as the table
    // loader.
    TextRepo texts(std::make_unique<TalentTexts>());
    container.BindSingle(texts);
    TableInstaller::InstallBindings(container, tables);
    container.BindSingle<ItemTable>();
    Add<UIImage>("image");
    Make<UIElementImageAsync>(R"({"_image": "image"})", &AddObject("async"));
    Make<UIPerkTalentIcon>(R"({"_iconImage": "async"})", &AddObject("icon"));
    Add<SimpleFSMController>("states");
    // The list has no icons here. That is enough because the talent presenter asks for no
    // animation, and only an animation reaches for an icon.
    Make<UIPipoLevelIconListPresenter>(R"({"_pipoLevelFSMController": "states"})", &AddObject("levels"));
    Add<UIText>("title");
    const UIText& text = Add<UIText>("text");
    const SceneObject& button = Add<Button>("button").Owner();
    auto& presenter = Make<UIPerkPipoTalentInfoPresenter>(
        R"({"_icon": "icon", "_titleText": "title", "_descText": "text", "_detailTooltipButton": "button",
            "_levelIconListPresenter": "levels", "_effectValueTextColor": "#00FF00",
            "_effectRewardItemNameTextColor": "#FF0000"})");
    struct Case {
        PerkPipoTalentType Type;
        std::string Pattern, Text;
        bool HasButton;
    };
    // In the second case the amount is 5% and the pattern adds a sign of its own, which gives two.
    // The later one is taken out and the colored 5% stays. The third has neither a place for the
    // value nor a sign, so it comes out unchanged. The last takes the item's name first and the
    // value second.
    const std::vector<Case> cases{
        {PerkPipoTalentType::AddTeamMastery, "+{0}", "+<color=#00FF00>5</color>", false},
        {PerkPipoTalentType::AddBonusCoinGetRatio, "{0}% more", "<color=#00FF00>5%</color> more", false},
        {PerkPipoTalentType::AddBonusCoinGetRatio, "More coins", "More coins", false},
        {PerkPipoTalentType::AddBonusItemGetProbability, "{0}: {1}%",
         "<color=#FF0000>Seed</color>: <color=#00FF00>5%</color>", true}};
    for (const Case& each : cases) {
        PerkPipoTalentInfo talent;
        talent.TalentType = each.Type;
        talent.EffectDesc = TextKey(each.Pattern);
        // One value for each level, so level 2 brings 5.
        talent.Param = {3, 5, 8};
        // The reward is item 7, the Seed from the table above. There must be just one, since the
        // presenter asks for a single item.
        talent.AddBonus = Json::Read<AddBonusInfo>(R"({"RewardItems": {"FunctionalItem": [[7, 1]]}})");
        presenter.LoadContents(talent, Level(2), ShowItemTooltip::OnClick);
        EXPECT_EQ(each.Text, text.Text);
        // The button is for the item's tooltip, so it shows only for the talent that brings an
        // item.
        EXPECT_EQ(each.HasButton, button.IsActiveSelf());
    }
    presenter.LoadContentsForCitizen();
    // As keys are their own texts, the key itself is what appears.
    EXPECT_EQ("$client.PerkPipo.CitizenEmptyTalentDesc", text.Text);
}

TEST_F(Pipos, TalentsMayBeMissing) {
    Add<UIImage>("image");
    Make<UIElementImageAsync>(R"({"_image": "image"})", &AddObject("async"));
    auto& icon = Make<UIPerkTalentIcon>(R"({"_iconImage": "async"})");
    // Without a talent the icon stays visible by default and shows its empty sprite.
    icon.LoadContents(nullptr, Level::Zero);
    EXPECT_TRUE(icon.Owner().IsActiveSelf());
    // A click without a talent must do nothing and not fail.
    icon.HandleOnClick();
    Fill(icon, R"({"_hideOnEmptyTalent": true})");
    icon.LoadContents(nullptr, Level::Zero);
    EXPECT_FALSE(icon.Owner().IsActiveSelf());
}

}
