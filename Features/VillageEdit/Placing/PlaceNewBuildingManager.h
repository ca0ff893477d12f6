/*
 * Declares the component that ties the held building, the put-down step and the result applier
 * together for one new building. The step writes the tile results, the applier reads them, and the
 * outcome decides between leaving the mode and undoing the step.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/VillageEdit/Placing/PlaceNewBuildingResultApplier.h"

namespace Nimb::Framework {
class ShowTopCurrencyListBehaviour;
}

namespace Nimb::Game {

class SegmentPutDownStep;
class SpendItemEffectPlayer;
struct IGameModeExit;

// Lets the player find a place for his new building, and has it built there. After that he is back in his village.
class PlaceNewBuildingManager : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<PlaceNewBuildingManager>& record);

private:
    using Outcome = IPlaceNewBuildingResultApplier::Outcome;

    void ShowInfo() const;
    Task<> BuildAsync();
    void AfterApplyResult(const Outcome& outcome) const;
    void ShowSpent(BlockPiece spent) const;

    Handle<Framework::ShowTopCurrencyListBehaviour> _topCurrencyList;
    Handle<HeldSegment> _held;
    Handle<SegmentPutDownVfxManager> _putDownVfxManager;
    Handle<Transform> _spendEffectTarget;

    // Points to the shared pointer bound in the mode's container, so two dereferences lead to the
    // proxy.
    std::shared_ptr<SegmentProxy>* _segment = nullptr;
    SegmentPutDownStep* _putDownStep = nullptr;
    EditHistory* _editHistory = nullptr;
    // Const because this class only passes it on; SegmentPutDownStep fills it.
    const TileEditResultStore* _tileResults = nullptr;
    IPlaceNewBuildingResultApplier* _resultApplier = nullptr;
    ISegmentRenderSystem* _renderSystem = nullptr;
    VillageEditModeEventBus* _eventBus = nullptr;
    IGameModeExit* _modeExit = nullptr;
    const SpendItemEffectPlayer* _spendEffects = nullptr;
    Named<std::string, "NewBuildingName"> _name;
    // Empty unless the mode was started with a blueprint.
    Optional<BlueprintItemGuid> _blueprint;

    OneFlow _building;
    // Declared after the flow that its callback uses, and therefore destroyed before it.
    Subscription _confirmed;
};

}
