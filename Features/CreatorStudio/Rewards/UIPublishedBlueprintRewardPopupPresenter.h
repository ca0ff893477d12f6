#pragma once

#include <vector>

#include "Engine/Interface/ListView.h"
#include "Engine/Tasks/Task.h"
#include "Features/BlueprintCatalog/Published/PublishedBlueprintReward.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Game/Previews/Blueprints/UIPublishedBlueprintCellPresenterBase.h"

namespace Nimb::Game {

// What one blueprint has brought: for publishing it, for its sales, or for its new grade.
class UIPublishedBlueprintRewardCell : public UIPublishedBlueprintCellPresenterBase {
public:
    void LoadContents(std::shared_ptr<PublishedBlueprintRecord> blueprint, const PublishedBlueprintReward& reward);
    static void Describe(ComponentRecord<UIPublishedBlueprintRewardCell>& record);

private:
    // Its states are the kinds.
    Handle<Framework::SimpleFSMController> _fsmController;
    Handle<UIText> _expText, _salesText, _creditText;
    Network::StructureModelRecordRepo* _structures = nullptr;
};

// Lists all that the player has received at once.
class UIPublishedBlueprintRewardPopupPresenter : public Component {
public:
    using Rewards = std::vector<PublishedBlueprintReward>;

    void LoadContents(const Rewards& rewards);
    // One entry for each blueprint and kind, without sales that paid nothing.
    static Rewards MergeByBlueprint(const Rewards& rewards);
    static void Describe(ComponentRecord<UIPublishedBlueprintRewardPopupPresenter>& record);

private:
    ListViewItem* OnGetItemByIndex(int index);
    Task<> LoadStructuresAsync();

    Handle<ListView> _listView;
    Container* _container = nullptr;
    const PublishedBlueprintRecordSet* _blueprints = nullptr;
    Network::StructureModelRecordRepo* _structures = nullptr;
    Rewards _rewards;
};

}
