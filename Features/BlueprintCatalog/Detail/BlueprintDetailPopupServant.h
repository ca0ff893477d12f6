#pragma once

#include <memory>

#include "Engine/Tasks/OneFlow.h"
#include "Features/BlueprintCatalog/Fwd.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Game {

// Buys and likes blueprints. It lives as long as the scene, so that what the server has done is known here as well when
// the player has left the popup meanwhile.
class BlueprintDetailPopupServant : public Object {
public:
    using Blueprint = std::shared_ptr<PublishedBlueprintRecord>;

    struct Services {
        Network::IBlueprintApi& BlueprintApi;
        Model::Transactor& Transactor;
        INotEnoughOpener& NotEnoughOpener;
        BlueprintEventBus& EventBus;
        const Data::BlueprintSettings& BlueprintSettings;
        const BlueprintVoteGroupTable& VoteGroups;
        Network::StructureModelRecordRepo& Structures;
        NoticeNewBlueprintAcquiredService& Notices;
        SpendItemEffectPlayer& SpendEffects;
        Framework::GlobalEventBus& GlobalEventBus;
        Model::SessionDataStore& SessionDataStore;
        Framework::Alert& Alert;
        CommonPopupOpener& Questions;
        const IBuildingUnlockConditionChecker& Unlocks;
        const UserRecord& User;
    };

    explicit BlueprintDetailPopupServant(const Services& services) : _services(services) {}

    bool IsOwned(const PublishedBlueprintRecord& blueprint) const;
    // Closes the popup once the blueprint is the player's. The position is where he sees what he has paid.
    Task<> RunPurchaseBlueprintFlowAsync(Blueprint blueprint, Handle<SceneObject> popup, Vector2 gainEffectPosition);
    // Whether the player likes it now.
    Task<bool> LikeBlueprintAsync(Blueprint blueprint);

private:
    Task<> PurchaseAsync(Blueprint blueprint, Handle<SceneObject> popup, Vector2 gainEffectPosition);
    // Asks about a plot on which he cannot build yet.
    Task<bool> IsWantedAsync(const BuildingKey& plot);
    // What the player has paid, or nothing when he has not got it. By then he knows why.
    Task<std::optional<BlockPiece>> BuyAsync(Blueprint blueprint);
    Task<std::optional<BlockPiece>> BuyPresetAsync(std::shared_ptr<PresetBlueprintRecord> preset);
    void MarkAsDeleted(PublishedBlueprintRecord& blueprint, const ClientTextKey& alert) const;
    bool IsVotedFor(BlueprintGuid guid) const;

    const Services& _services;
    OneFlow _purchase;
};

}
