#pragma once

#include <functional>

#include "Base/Records/KeyAndAmount.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/BuildingCatalog/BuildingItem.h"

namespace Nimb::Game {

// How happy a building makes the village, if it does.
class UIElementBuildAcquirementPresenter : public Component {
public:
    void LoadContents(const BuildingInfo& building);
    static void Describe(ComponentRecord<UIElementBuildAcquirementPresenter>& record);

private:
    Handle<UIText> _happinessPointAmountText;
};

// The entry that the player has chosen: what it is, what it brings, what it costs or lacks.
class UIBuildingCatalogDetailPresenter : public Component {
public:
    struct Tables {
        const BuildingTable& Buildings;
        const SpecialBuildingTable& SpecialBuildings;
        const BlockDetailTable& Blocks;
        const BlockPieceSettings& BlockPiece;
        const TextRepo& Texts;
    };
    struct Player {
        const BlueprintItemRecordSet& Blueprints;
        const Network::StructureModelRecordRepo& Structures;
        const SpecialBlockInventory& SpecialBlocks;
        const PerkPipoRecordSet& Pipos;
        const SegmentRecordSet& Segments;
        const Framework::IFeatureLock& FeatureLock;
        const BuildingConstructPriceChecker& Prices;
        const IBuildingConstructionChecker& Constructions;
        BuildingUnlockConditionSummaryRepo& Summaries;
    };
    struct Ways {
        IBuildingCatalogServant& Servant;
        Game::NotEnoughSpecialBlockPopupOpener& NotEnoughSpecialBlockPopupOpener;
        Game::CommonPopupOpener& CommonPopupOpener;
        Game::UnlockBuildingDetailPopupOpener& UnlockBuildingDetailPopupOpener;
        Game::PipoFullImageStoryInfoPopupOpener& PipoFullImageStoryInfoPopupOpener;
        const Game::BlueprintSourceTooltipService& BlueprintSourceTooltipService;
        Game::SegmentHighlightService& SegmentHighlightService;
        Framework::PanelStack& PanelStack;
        SignalBus& PanelSignals;
        Container& DiContainer;
    };

    // Leads to the residences.
    std::function<void()> OnRequireHappiness;

    // Empty until something was loaded.
    const Game::BuildingItem& BuildingItem() const { return _item; }
    enum class Update { IfOther, Always };
    void LoadContent(const Game::BuildingItem& buildingItem, Update update);
    // After the player has more or fewer block pieces.
    void RefreshBuildButton();

    void OnClickBuildButton();
    void OnClickDeleteButton();
    void OnClickUnlockButton();
    void OnClickGoToBuilding();
    void OnClickBlockInfo();
    void HandleOnClickHjw();
    static void Describe(ComponentRecord<UIBuildingCatalogDetailPresenter>& record);

private:
    void RefreshPipeline(const BuildingUnlockConditionSummary& summary);
    void ShowBlueprint(const BlueprintItemRecord& blueprint);
    void ShowBuilding(const BuildingInfo& building);
    void ShowGains(const BuildingInfo& building) const;
    void ShowPipos(const std::vector<PerkKey>& perks);
    BuildingConstructionSummary GetBuildingConstructionSummary() const;
    // Null for a building that is no blueprint.
    std::shared_ptr<BlueprintItemRecord> Blueprint() const;

    void Build();
    Task<> DeleteBlueprintItemAsync(std::shared_ptr<BlueprintItemRecord> blueprint);
    Task<> UnlockSpecialBuildingAsync();

    // Shows what the player can do with the building, by whether it is on offer.
    Handle<Framework::PipelineDefComponent> _buildingPipelineDef;
    Handle<SceneObject> _deleteSceneObject;
    Handle<UIText> _titleText, _descriptionText;
    // Its states: neither, the grade, and the sign of who has made it.
    Handle<Framework::SimpleFSMController> _useGradeFSMController;
    Handle<UIBlueprintGrade> _blueprintGrade;
    Handle<Framework::UIElementHjwIcon> _hjwIcon;
    // Missing where plots are shown in another way.
    Handle<BuildingPreviewImage> _buildingPreviewImage;
    Handle<UIElementEnableButton> _buildButton;
    Handle<UIBuildingBuildCostPresenter> _buildCost;
    Handle<UIElementBuildAcquirementPresenter> _buildAcquirementPresenter;
    Handle<UIBuildingUnlockConditionsPresenter> _unlockConditions;
    Handle<UIText> _greenEssenceReward, _veskMasterExpReward;
    Handle<SceneObject> _gainsTitle, _greenEssenceGroup, _veskMasterExpGroup;
    Handle<SceneObject> _notEnoughSpecialBlockWarningGo;
    Handle<UIBlockAmountContainPresenter> _blockAmountContainPresenter;
    Handle<SceneObject> _lockedGradientGo;
    Handle<UIBuildingSizePresenter> _buildingSizePresenter;
    std::vector<Handle<UIPipoCellPresenter>> _pipoCellPresenters;
    const Tables* _tables = nullptr;
    const Player* _player = nullptr;
    const Ways* _ways = nullptr;
    Framework::IPipelineSystemFactory* _pipelineSystemFactory = nullptr;

    Game::BuildingItem _item;
    Handle<Framework::PlugConnectBehaviour> _connection;
    // Of a blueprint.
    std::shared_ptr<const StructureModelRecord> _structureModel;
    std::vector<BlockKeyAndAmount> _notEnoughSpecialBlockKeyAndAmounts;
    OneFlow _question;
};

}
