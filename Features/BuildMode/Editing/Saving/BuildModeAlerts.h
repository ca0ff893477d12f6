/*
 * Alerts the player to what he may not do in build mode, and decides whether he may save. Saving
 * is possible with a result applier present and no lack of blocks. The answer is worked out at
 * each question and not kept, so edits need not update it.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Session/IBuildModeServices.h"

namespace Nimb::Framework {
struct IAlert;
}

namespace Nimb::Game {

class BuildModeAlertProcessor : public Object, public IBuildModeAlertProcessor {
public:
    using Interfaces = Types<IBuildModeAlertProcessor>;

    BuildModeAlertProcessor(IAlert& alert, INotEnoughOpener& notEnoughOpener, const BlockGroupSystem& groups,
                            SignalBus& signals);

    void InvalidBlockPlace() override;
    void DisabledCopyButton() override;
    void AlertLockedCopyButton(const BuildModeLockCopyButtonReason& reason) override;

private:
    IAlert& _alert;
    INotEnoughOpener& _notEnoughOpener;
    Subscription _places;
};

// Nothing is saved without somebody who saves it, and some attractions need a block at least.
class BuildModeSaveStateService : public Object, public IBuildModeSaveStateService {
public:
    using Interfaces = Types<IBuildModeSaveStateService>;

    BuildModeSaveStateService(Optional<IBuildModeResultApplier> resultApplier, StructureManagerSystem& blocks,
                              IAlert& alert);

    // Without an applier the short circuit answers false and the blocks are not looked at; with
    // one, the answer is the opposite of LacksBlocks.
    bool CalculateSaveEnableState() const override { return _resultApplier && !LacksBlocks(); }
    void ProcessDisableState() override;

private:
    bool LacksBlocks() const;

    const Optional<IBuildModeResultApplier> _resultApplier;
    StructureManagerSystem& _blocks;
    IAlert& _alert;
    Subscription _subscription;
};

}
