#pragma once

#include <memory>

#include "Base/Records/BuildingBlueprint.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildMode/Blueprints/Fwd.h"

namespace Nimb::Game {

class BlueprintHelpApplier;
class TutorialEditActionMode;
struct BuildModeInputModel;

// Building after a plan: begins with what stands already, tells the server of each step, and leaves after the last one.
class BuildTutorialMode : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<BuildTutorialMode>& record);

private:
    // Without a saved structure, that of the steps that are done.
    StructureModel InitialStructure() const;
    void Subscribe();
    template <class Signal>
    void PassOn(void (IBuildActionMode::*handle)(const Signal& signal));
    void HandleSuccessSave(const StructureModel& saved);
    Task<> BeginAsync();
    // One request at a time, so that no save comes after the end.
    Task<> ReportStepsAsync();
    Task<> StepClearAsync();
    Task<> HandleCompleteAsync();
    // What stands of the step in work.
    void SaveAtEndOfProgram();
    std::vector<BlockNode> ReplacementBlocks() const;

    Container* _diContainer = nullptr;
    SignalBus* _signalBus = nullptr;
    BuildTutorialProgress* _buildTutorialProgress = nullptr;
    BuildModeModel* _buildModeModel = nullptr;
    IBuildModeBlockInventory* _blockInventory = nullptr;
    BuildModeInputModel* _inputModel = nullptr;
    const BuildingBlueprint* _buildingBlueprint = nullptr;
    Named<int, "TutorialStepIndex"> _initialStepIndex;
    IBlueprintBuildResultApplier* _resultApplier = nullptr;
    IBuildTutorialExitFlow* _buildTutorialExitFlow = nullptr;
    BuildModeFlagCollection* _flagCollection = nullptr;
    BuildTutorialAfterBlockConfirmFlow* _afterBlockConfirmFlow = nullptr;
    const ReplacementBlockTable* _replacementBlockTable = nullptr;
    // Lessons have none.
    Optional<BlueprintHelpApplier> _helpApplier;
    std::shared_ptr<TutorialEditActionMode> _tutorialEditActionMode;
    // The last step that the server was told of.
    int _tutorialProgress = 0;
    Subscriptions _subscriptions;
    // Until nothing more is to be saved.
    Subscriptions _steps;
};

}
