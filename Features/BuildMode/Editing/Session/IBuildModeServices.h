#pragma once

#include "Base/Records/BuildingBlueprint.h"
#include "Base/Types/Amounts.h"
#include "Engine/Core/Event.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildMode/Editing/Fwd.h"

// What each activity of build mode brings with it.
namespace Nimb::Game {

enum class SaveSelectType { Publish, NoPublish, Close };
enum class SaveResultType { Failed, NotEdit, Saved, SavedAndActivated, FailedAndForceQuit };

struct SaveTemporaryBuildingResult {
    bool Success = false;
    bool Modified = false;
};
struct RevertBuildingResult {
    bool CanExit = false;
    bool Saved = false;
    bool Modified = false;
};

// Saves what was built. The original structure is what the server has.
struct IBuildModeResultApplier {
    virtual ~IBuildModeResultApplier() = default;
    virtual bool HideSaveButtonWithNoBlock() const = 0;
    virtual Task<std::pair<SaveSelectType, SaveResultType>> SaveAndActivateBuildingAsync(
        bool showPublishAttractionNo, StructureModel originalStructure, BuildingBlueprint buildingBlueprint) = 0;
    virtual Task<SaveTemporaryBuildingResult> TemporarySaveBuildingAsync(StructureModel originalStructure,
                                                                         BuildingBlueprint buildingBlueprint) = 0;
    virtual Task<RevertBuildingResult> RevertBuildingAsync(StructureModel originalStructure,
                                                           BuildingBlueprint buildingBlueprint) = 0;
};

// Whether the button that saves is to be had.
struct IBuildModeSaveStateService {
    virtual ~IBuildModeSaveStateService() = default;
    virtual bool CalculateSaveEnableState() const = 0;
    // Tells the player why it is not.
    virtual void ProcessDisableState() = 0;

    Event<bool> OnChangeSaveEnable;
};

enum class BuildModeLockCopyButtonReasonType {
    UnlockedBlock,
    NotEnoughSpecialBlock,
    IsReplacementBlock,
    NotEnoughBlockPiece,
    NoMembershipBlock
};
struct BuildModeLockCopyButtonReason {
    BuildModeLockCopyButtonReasonType Type{};
    // What is missing, for a lack of block pieces.
    BlockPiece InsufficientPrice;
};

struct IBuildModeAlertProcessor {
    virtual ~IBuildModeAlertProcessor() = default;
    virtual void InvalidBlockPlace() = 0;
    virtual void DisabledCopyButton() = 0;
    virtual void AlertLockedCopyButton(const BuildModeLockCopyButtonReason& reason) = 0;
};

// Keeps a draft on the device.
struct IStructureAutoSaveService {
    virtual ~IStructureAutoSaveService() = default;
    // Offers the draft when it differs.
    virtual Task<> TryLoadAutoSavedStructure(StructureModel originalStructure) = 0;
    // False when there was nothing new to keep.
    virtual bool AutoSaveStructure(const StructureModel& structure) = 0;
    virtual void DeleteAutoSavedStructure() = 0;
};

// The buttons around the selected group.
struct IEditWheel {
    virtual ~IEditWheel() = default;
    virtual void UpdatePosition() = 0;
};

}
