/*
 * Shows creator cards, blueprint grades, building sizes and block amounts on one panel, filled
 * with made-up data. The registered function binds the services first, because Showcase hands the
 * same container to each part it instantiates. Showcase::Add then loads a template by its address,
 * places it on the panel and returns the presenter, and the caller fills it at once.
 */
#include "Base/Records/StructureModel.h"
#include "Data/Tables/Pipos/MypoTables.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Objects/Templates.h"
#include "Framework/System/UILayerManager.h"
#include "Game/Previews/Blueprints/UIBlockAmountContainPresenter.h"
#include "Game/Previews/Blueprints/UIBlueprintGrade.h"
#include "Game/Previews/Blueprints/UIBuildingSizePresenter.h"
#include "Game/Previews/Blueprints/UICreatorLicensePresenter.h"
#include "Game/Rules/Construction/BuildingUnlockConditionChecker.h"
#include "Game/Rules/Structures/StructureBlockTypeAnalyzeService.h"
#include "Model/Records/Creators/CreatorRecords.h"
#include "Protocol/Entities/SimpleUser.pb.h"
#include "Samples/GameScreens.h"

// The cards of creators, and what tells of their blueprints.
namespace Nimb::Samples {

using namespace Game;

namespace {

// Larger plots are for later.
struct LockedPlots : Object, IBuildingUnlockConditionChecker {
    using Interfaces = Types<IBuildingUnlockConditionChecker>;
    // Buildings without a rule here, such as aAttraction2x2, get the summary as it was default
    // made.
    BuildingUnlockConditionSummary Summarize(const BuildingKey& building) const override {
        BuildingUnlockConditionSummary summary;
        if (building == BuildingKey("aAttraction4x4")) {
            summary.State = BuildingUnlockState::LockedByLevel;
            summary.UnlockLevel = Level(5);
        } else if (building == BuildingKey("aAttraction6x2")) {
            summary.State = BuildingUnlockState::LockedByCreatorGrade;
            // The condition is empty until emplace makes it.
            summary.UnlockCondition.emplace().NeedValue = "12";
        }
        return summary;
    }
    bool CanBuildMore(const BuildingKey&) const override { return true; }
    Level GetUnlockLevel(const BuildingKey&) const override { return {}; }
};

class Showcase {
public:
    explicit Showcase(Container& container)
        : _container(container),
          _panel(Engine::Controls::AddImage(
              "Panel", container.Resolve<Framework::UILayerManager>()[Framework::UILayerType::Panel],
              Color(0.8f, 0.9f, 0.96f))) {}

    // The address must lead to a scene object whose root carries a T, since both results are used
    // directly.
    template <class T>
    T& Add(const char* address, Vector2 position) {
        const SceneObject& original = *AssetCatalog::Instance().Load<SceneObject>(address);
        SceneObject& part = Templates::Instantiate(original, &_panel.GetTransform(), _container);
        part.GetRectTransform().SetAnchoredPosition(position);
        return *part.GetComponent<T>();
    }

private:
    Container& _container;
    UIImage& _panel;
};

void ShowCreators(Showcase& showcase, const Data::MypoPresetTable& looks) {
    // Also sorts the cards into two columns and two rows: 0 to 3 land at (-310, 290), (310, 290),
    // (-310, 40) and (310, 40).
    int place = 0;
    // The first entry names the tuple type, and the braced ones after it take that type.
    for (const auto& [name, grade, exp] : {std::tuple{"Ida", CreatorGrade::Sprout, 120},
                                           {"Bo Lindqvist", CreatorGrade::Iron, 1100},
                                           {"Master of the Long Roofs", CreatorGrade::Gold, 5000},
                                           {"Nia", CreatorGrade::Diamond, 20000}}) {
        UserInfoRecord creator;
        creator.User = SimpleUserRecord(Mid(name), name, Level(7), SerialTag(42), grade, CreatorExp(exp));
        const Vector2 position{place % 2 == 0 ? -310.0f : 310.0f, place < 2 ? 290.0f : 40.0f};
        // The table needs entries for 0 to 3.
        creator.Mypo = looks[place].Appearance;
        Protocol::ProtoCreatorLicenseInfo counts;
        // The experience doubles as the number of sales, and a third of it, rounded down, as
        // likes: 1100 gives 366.
        counts.set_accumulatedblueprintsellcount(exp);
        counts.set_accumulatedreceivedblueprintlikecount(exp / 3);
        showcase.Add<UICreatorLicensePresenter>("UICreatorLicense", position)
            .LoadContents(creator, CreatorBlueprintSummaryRecord(counts));
        ++place;
    }
}

void ShowPlots(Showcase& showcase) {
    int place = 0;
    for (const char* key : {"aAttraction2x2", "aAttraction4x4", "aAttraction6x2"}) {
        // The increment happens here, so in the next statement place is already one higher and 3
        // means the last key, the only one with its tooltip shown. The x values are -520, -320 and
        // -120.
        const Vector2 position{static_cast<float>(place++) * 200 - 520, -260};
        showcase.Add<UIBuildingSizePresenter>("UIBuildingSize", position)
            .LoadContents(BuildingKey(key), place == 3 ? UIBuildingSizePresenter::Tooltip::Shown
                                                       : UIBuildingSizePresenter::Tooltip::Hidden);
    }
}

const RegisterGameScreens creators("creators", [](Container& container) {
    container.BindInterfacesSingle<LockedPlots>();
    container.BindSingle<StructureBlockTypeAnalyzeService>();
    Showcase showcase(container);
    ShowCreators(showcase, container.Resolve<Data::MypoPresetTable>());
    for (int grade = 0; grade <= 5; ++grade) {
        // Grades 0 to 5 stand 210 apart, from -525 to 525, evenly around the middle.
        const Vector2 position{static_cast<float>(grade) * 210 - 525, -150};
        showcase.Add<UIBlueprintGrade>("UIBlueprintGrade", position).SetGrade(grade);
    }
    ShowPlots(showcase);
    // All 52 blocks carry the same key.
    const StructureModel walls(std::vector<BlockNode>(52, {BlockKey(4), {}}));
    showcase.Add<UIBlockAmountContainPresenter>("UIBlockAmounts", {320, -260}).LoadContents(walls);
});

}

}
