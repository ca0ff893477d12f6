/*
 * Sets out how an attraction is saved from build mode: the base offers the operations of
 * IBuildModeResultApplier, and its subclasses fill in how a name is asked for, how the result is
 * published and what follows. A save passes through the hooks OpenNamePopupAsync, PublishAsync and
 * HandlePublished, with HandleSaved as an optional extra. The activation variant serves first
 * openings and is itself the parent of the creator challenge, while renovation stands beside it
 * with hooks of its own. All variants share one bundle of services, which none of them owns.
 */
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Editing/Session/IBuildModeServices.h"
#include "Model/Transactions/ServerChanges.h"
#include "Network/World/Fwd.h"
#include "Protocol/Fwd.h"

namespace Nimb::Framework {
class UIInputPopup;
}

namespace Nimb::Game {

class AttractionNameInputPopupOpener;
class AttractionSaveQuestions;
struct ActivateBuildingOptionalArgs;
struct IActivateBuildingFlow;

// Saves an attraction as its owner wishes: for all to see, for later, or not at all.
class AttractionResultApplier : public Object, public IBuildModeResultApplier {
public:
    using Interfaces = Types<IBuildModeResultApplier>;

    // Bundles the references so that each subclass can hand them to the base as one argument. None
    // is owned here, so all the objects behind them must outlive the applier. Segment refers to
    // the pointer variable itself: a later reassignment of it is seen here, but the reference adds
    // no share in the ownership of the record.
    struct Services {
        AttractionSaveQuestions& Questions;
        AttractionNameInputPopupOpener& NamePopups;
        Network::IBuildingManagementApi& Api;
        Network::AttractionNameRepo& Names;
        Model::Transactor& Transactor;
        IActivateBuildingFlow& ActivateBuildingFlow;
        SignalBus& Signals;
        const std::shared_ptr<SegmentRecord>& Segment;
    };

    // BuildModeSaveStateService reads this in LacksBlocks. Because it is true, an attraction with
    // 0 blocks counts as lacking blocks there, and one with a single block does not.
    bool HideSaveButtonWithNoBlock() const override { return true; }
    // The structure and the blueprint come by value, so the task can hold its own copies while it
    // waits for the player or the server.
    Task<std::pair<SaveSelectType, SaveResultType>> SaveAndActivateBuildingAsync(
        bool showPublishAttractionNo, StructureModel originalStructure, BuildingBlueprint buildingBlueprint) override;
    Task<SaveTemporaryBuildingResult> TemporarySaveBuildingAsync(StructureModel originalStructure,
                                                                 BuildingBlueprint buildingBlueprint) override;
    Task<RevertBuildingResult> RevertBuildingAsync(StructureModel originalStructure,
                                                   BuildingBlueprint buildingBlueprint) override;

protected:
    // The server's.
    struct Answer {
        // Null when a block needs a membership that has ended.
        std::shared_ptr<const Protocol::ProtoNameValidationResult> Name;
        Model::ServerChanges Changes;
    };

    // Copies the bundle, so the struct passed in may be a temporary, but what its members refer to
    // may not.
    explicit AttractionResultApplier(const Services& services) : _services(services) {}

    virtual Task<Framework::UIInputPopup*> OpenNamePopupAsync() = 0;
    // Commits the answer.
    virtual Task<Answer> PublishAsync(std::string name, BuildingBlueprint blueprint) = 0;
    // No task is returned, so the caller cannot wait for work started here. The arguments are
    // references, and an override that goes on after it returns must copy what it needs.
    virtual void HandlePublished(const std::string& name, const StructureModel& structure,
                                 const ActivateBuildingOptionalArgs& gains) = 0;
    // Empty rather than pure, so a variant with nothing to do after a save can leave it alone.
    virtual void HandleSaved(const StructureModel&) {}

    const Services _services;

private:
    // Nothing when the player closes the question for the name.
    Task<std::optional<std::pair<SaveSelectType, SaveResultType>>> PublishUnderNameAsync(BuildingBlueprint blueprint,
                                                                                         GreenEssence gain);
};

// Opens an attraction that its owner has built without a blueprint.
class BuildModeResultApplier_AttractionActivation : public AttractionResultApplier {
public:
    // Public, unlike the constructor of the base: this class fills all the pure hooks and can be
    // created by itself.
    explicit BuildModeResultApplier_AttractionActivation(const Services& services)
        : AttractionResultApplier(services) {}

protected:
    Task<Framework::UIInputPopup*> OpenNamePopupAsync() override;
    Task<Answer> PublishAsync(std::string name, BuildingBlueprint blueprint) override;
    void HandlePublished(const std::string& name, const StructureModel& structure,
                         const ActivateBuildingOptionalArgs& gains) override;
    // The mode ends before it does.
    virtual void HandleCelebration(Task<>) {}
};

// The same for the attraction that makes its builder a creator.
class BuildModeResultApplier_CreatorChallenge : public BuildModeResultApplier_AttractionActivation {
public:
    BuildModeResultApplier_CreatorChallenge(const Services& services,
                                            Optional<ICreatorChallengeBuildAfterFlow> creatorChallengeBuildAfterFlow)
        : BuildModeResultApplier_AttractionActivation(services),
          _creatorChallengeBuildAfterFlow(creatorChallengeBuildAfterFlow) {}

protected:
    // Takes over the celebration task that the parent's empty hook lets go unused.
    void HandleCelebration(Task<> celebration) override;

private:
    // May be absent, so it has to be checked before use.
    const Optional<ICreatorChallengeBuildAfterFlow> _creatorChallengeBuildAfterFlow;
};

// Opens an attraction again that was changed. Until then it stays closed, with what is saved of the change.
class BuildModeResultApplier_AttractionRenovation : public AttractionResultApplier {
public:
    // Keeps the two extra dependencies as references beside the shared bundle, so they too must
    // outlive the applier.
    BuildModeResultApplier_AttractionRenovation(const Services& services, Network::IAttractionInfoRepo& infos,
                                                const UserRecord& user)
        : AttractionResultApplier(services), _infos(infos), _user(user) {}

protected:
    Task<Framework::UIInputPopup*> OpenNamePopupAsync() override;
    Task<Answer> PublishAsync(std::string name, BuildingBlueprint blueprint) override;
    void HandlePublished(const std::string& name, const StructureModel& structure,
                         const ActivateBuildingOptionalArgs& gains) override;
    // Fills the hook that the base leaves empty, since here a save without opening has an effect
    // of its own.
    void HandleSaved(const StructureModel& structure) override;

private:
    Network::IAttractionInfoRepo& _infos;
    const UserRecord& _user;
};

}
