/*
 * Commits commands about blueprints and what surrounds them: owned items and their structures,
 * published blueprints with likes and new marks, magazine categories, and gifts of special blocks.
 * An item and its structure are stored apart and joined by the item's Guid, so adding an item
 * writes to both places. A published blueprint and its new mark are tied together by Guid in the
 * same way. Most other handlers pass their values to a single store.
 */
#include <iterator>

#include "Base/Types/PlayEventType.h"
#include "Data/Preferences/Likes.h"
#include "Data/Preferences/NewMarks.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"
#include "Model/Records/Caches.h"
#include "Model/Records/Friends/FriendRecords.h"
#include "Model/Records/Village/GiftRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"

namespace Nimb::Model {

namespace {

class BlueprintCommandCommitter : public Object, public ICommandCommitter {
public:
    BlueprintCommandCommitter(PublishedBlueprintRecordSet& published, BlueprintItemRecordSet& items,
                              BlueprintLikeRegistry& likes, NewPublishedBlueprintRegistry& newPublished,
                              IStructureModelCache& structures)
        : _published(published), _items(items), _likes(likes), _newPublished(newPublished), _structures(structures) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    // The handlers of this committer are split by subject into two lists, which
    // IterateCommitMethods joins.
    std::vector<CommitMethod> IterateItemMethods();
    std::vector<CommitMethod> IteratePublishedMethods();

    PublishedBlueprintRecordSet& _published;
    BlueprintItemRecordSet& _items;
    // LikeBlueprintCommand adds to this, and no handler here takes a like away.
    BlueprintLikeRegistry& _likes;
    NewPublishedBlueprintRegistry& _newPublished;
    IStructureModelCache& _structures;
};

class BlueprintMagazineCommandCommitter : public Object, public ICommandCommitter {
public:
    BlueprintMagazineCommandCommitter(CustomMagazineCategoryListRecord& categories,
                                      HomeMissionCollectingRecordSet& homeMissions)
        : _categories(categories), _homeMissions(homeMissions) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    CustomMagazineCategoryListRecord& _categories;
    HomeMissionCollectingRecordSet& _homeMissions;
};

// Works on three separate stores, and each handler touches just one of them. A gift that concerns
// two of them therefore takes two commands.
class FillSpecialBlockCommandCommitter : public Object, public ICommandCommitter {
public:
    FillSpecialBlockCommandCommitter(ReceiveSpecialBlockGiftAvailableRecord& toReceive,
                                     SendSpecialBlockGiftAvailableRecord& toSend, IAttractionAltBlockCache& altBlocks)
        : _toReceive(toReceive), _toSend(toSend), _altBlocks(altBlocks) {}
    std::vector<CommitMethod> IterateCommitMethods() override;

private:
    ReceiveSpecialBlockGiftAvailableRecord& _toReceive;
    SendSpecialBlockGiftAvailableRecord& _toSend;
    IAttractionAltBlockCache& _altBlocks;
};

const RegisterCommitter<BlueprintCommandCommitter> registeredBlueprintCommitter;
const RegisterCommitter<BlueprintMagazineCommandCommitter> registeredBlueprintMagazineCommitter;
const RegisterCommitter<FillSpecialBlockCommandCommitter> registeredFillSpecialBlockCommitter;

}

std::vector<CommitMethod> BlueprintCommandCommitter::IterateCommitMethods() {
    std::vector<CommitMethod> methods = IterateItemMethods();
    // The second list is a temporary, so its handlers are moved instead of copied, and
    // back_inserter appends them behind the first. A handler in either list reaches the caller
    // only through this join.
    std::ranges::move(IteratePublishedMethods(), std::back_inserter(methods));
    return methods;
}

std::vector<CommitMethod> BlueprintCommandCommitter::IterateItemMethods() {
    return {
        BuildCommitMethod([this](const AddBlueprintItemCommand& command) {
            // The record must be set, as its Guid is read right afterwards.
            _items.Add(command.BlueprintItemRecord);
            // Files the structure under the Guid of the item, so that it can be found from the
            // item later.
            _structures.Add(command.BlueprintItemRecord->Guid, command.BuildingBlueprint);
        }),
        BuildCommitMethod([this](const AddRewardBlueprintItemCommand& command) {
            // The same two writes as for any other item. What differs is the result, which hands
            // the record and the preset key back.
            _items.Add(command.BlueprintItemRecord);
            _structures.Add(command.BlueprintItemRecord->Guid, command.BuildingBlueprint);
            return AddRewardBlueprintItemCommitResult(command.BlueprintItemRecord, command.BlueprintPresetKey);
        }),
        BuildCommitMethod([this](const RemoveBlueprintItemCommand& command) { _items.Remove(command.ItemGuid); }),
        BuildCommitMethod([this](const AddStructureModelRecordCommand& command) {
            // Supplies structures alone, without adding items. An empty list changes nothing.
            for (const auto& [guid, blueprint] : command.BuildingBlueprintList) _structures.Add(guid, blueprint);
        }),
    };
}

std::vector<CommitMethod> BlueprintCommandCommitter::IteratePublishedMethods() {
    return {
        BuildCommitMethod([this](const LikeBlueprintCommand& command) { _likes.Add(command.BlueprintGuid); }),
        BuildCommitMethod([this](const AddPublishedBlueprintCommand& command) {
            // Without a record there is no Guid to mark, so the command does nothing at all.
            if (!command.PublishedBlueprintRecord) return;
            // A refresh may have brought it already.
            _published.TryAdd(command.PublishedBlueprintRecord);
            // Does not depend on the outcome of TryAdd: a blueprint that a refresh has brought
            // already is still marked as new.
            _newPublished.Add(command.PublishedBlueprintRecord->Guid);
        }),
        BuildCommitMethod([this](const DeletePublishedBlueprintCommand& command) {
            // The records are removed one by one, while the marks below take the whole list in one
            // call.
            for (const BlueprintGuid guid : command.Guids) _published.Remove(guid);
            // Only an attempt, because a published blueprint need not carry a new mark. Clearing
            // the marks here keeps them from outliving their blueprints.
            _newPublished.TryRemove(command.Guids);
        }),
        BuildCommitMethod([this](const UpdateBlueprintNameCommand& command) {
            // The name is changed in place on the stored record. A blueprint that is not among the
            // published ones is passed over without an error.
            if (const auto published = _published.TryGet(command.BlueprintGuid)) published->UpdateName(command.Name);
        }),
    };
}

std::vector<CommitMethod> BlueprintMagazineCommandCommitter::IterateCommitMethods() {
    return {
        BuildCommitMethod(
            [this](const UpdateCustomMagazineCategoryInfoCommand& command) { _categories.SetInfos(command.Infos); }),
        BuildCommitMethod([this](const IncreaseCollectingBuyBlueprintMagazineCategoryCommand& command) {
            // Each command counts as one purchase under the text of the category key. The handler
            // for UpdateUserLevelCommand clears records of this type, so the count starts again
            // with the next level.
            _homeMissions.AddAmount(PlayEventType::Home_BuyBlueprintMagazineCategoryKey, command.Key.Text(), 1);
        }),
    };
}

std::vector<CommitMethod> FillSpecialBlockCommandCommitter::IterateCommitMethods() {
    return {
        BuildCommitMethod(
            [this](const UpdateGiftStackedAttractionsCommand& command) { _toReceive.Set(command.AttractionGuids); }),
        BuildCommitMethod([this](const UpdateSendGiftAvailableAttractionsCommand& command) {
            // The list and the remaining count for the day are replaced together, so that both
            // describe the same state. DecreaseGiftAvailableCountCommand then lowers the count by
            // one each time, for example from 5 to 4, until the next update overwrites it.
            _toSend.Set(command.AttractionGuids, command.DailyRemainSendingGiftAvailableCount);
        }),
        BuildCommitMethod([this](const IncreaseSpecialBlockGiftCommand& command) {
            // An increase brings a single block key, whereas the decrease below takes several for
            // one segment at once.
            _altBlocks.IncreaseGift(command.SegmentGuid, command.SpecialBlockKey);
        }),
        BuildCommitMethod([this](const DecreaseSpecialBlockGiftCommand& command) {
            _altBlocks.DecreaseGift(command.SegmentGuid, command.SpecialBlockKeys);
        }),
        BuildCommitMethod(
            [this](const DecreaseGiftAvailableCountCommand&) { --_toSend.DailyRemainSendingGiftAvailableCount; }),
    };
}

}
