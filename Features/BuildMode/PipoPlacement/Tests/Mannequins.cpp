#include "Features/BuildMode/Editing/Saving/BlockPurchaseContext.h"
#include "Features/BuildMode/Editing/Tests/EditingTest.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoMannequinFigures.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoMannequinRecordSetProxy.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoPlacementRepo.h"
#include "Features/BuildMode/PipoPlacement/Saving/PipoPlacementActivityInventory.h"
#include "Features/BuildMode/PipoPlacement/Saving/PipoPlacementPurchaseContext.h"
#include "Features/BuildMode/PipoPlacement/Saving/PipoPlacementResultApplier.h"
#include "Features/BuildMode/PipoPlacement/Saving/PipoPlacementSaver.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/Placement/DecoPlacementFinderSystem.h"
#include "Framework/System/IAlert.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

// An attraction with a Pipo and an empty mannequin. Another Pipo stands elsewhere, and three mannequins are in the bag.
class MannequinTest : public EditingTest {
protected:
    static constexpr PerkKey Resident{7}, Visitor{8};

    struct Figures : IPipoMannequinFigures {
        void Show(Entity, std::optional<PerkKey>, std::optional<int>) override {}
        void Remove(Entity) override {}
    };
    // Keeps the name of the last call, so a test can tell the two ways of saving apart. An empty
    // Saved means that neither was called.
    struct Server : IPipoPlacementResultApplier {
        Task<> SavePlacementAsync(std::vector<PipoMannequinState>, std::vector<PerkKey> ejected) override {
            Saved = "all";
            Ejected = std::move(ejected);
            return {};
        }
        Task<> SaveEjectedPiposAsync(std::vector<PerkKey> ejected) override {
            Saved = "ejected";
            Ejected = std::move(ejected);
            return {};
        }
        std::string Saved;
        std::vector<PerkKey> Ejected;
    };
    struct Alert : Framework::IAlert {
        void Pop(const TextKey&) override {}
    };

    MannequinTest() : EditingTest(Bill::Kept) {
        segment.Guid = SegmentGuid(Guid::New());
        // The first of these becomes Repo()[0]. The first test puts its Pipo and pose 2 back to
        // reach the saved state again.
        records.Update(segment.Guid, {At({3, 3}, Resident, 2), At({5, 3}, std::nullopt, 0)});
        records.Update(SegmentGuid(Guid::New()), {At({1, 1}, Visitor, 0)});
        container.BindSingle(flags);
        container.BindSingle(owned);
        container.BindSingle(notifier);
        container.BindSingle(segment);
        container.BindSingle(records);
        container.BindSingle<IPipoMannequinFigures>(figures);
        container.BindSingle<IPipoPlacementResultApplier>(server);
        container.BindSingle<Framework::IAlert>(alert);
        container.BindSingle<BlockSpawner>();
        container.BindInterfacesSingle<PipoPlacementActivityInventory>();
        container.BindInterfacesSingle<PipoPlacementPurchaseContext>();
        container.BindSingle<PipoPlacementRepo>();
        container.BindSingle<PipoMannequinRecordSetProxy>();
        container.BindSingle<PipoPlacementSaver>();
        // The result is dropped. The call is there to have the inventory made before the model and
        // the repo are filled.
        Get<IBuildModeBlockInventory>();
        Get<BuildModeModel>().Initialize(StructureModel::Empty);
        // Reads the placements of this segment, so the records must be filled by now.
        Repo().Initialize(records[segment.Guid].Placements);
        Recalculate();
    }
    // The placement is worked out from an unturned block of size one at height zero, so tests need
    // to name only a spot on the ground.
    static PipoMannequinState At(const UMeter2& ground, std::optional<PerkKey> pipo, int pose) {
        PipoMannequinState state;
        state.BlockKey = Mannequin;
        state.PerkKey = pipo;
        state.Pose = pose;
        state.Placement = BlockTransform({ground.X, ground.Z, {}}, {}).ToPlacement({.Size = {1, 1, 1}});
        return state;
    }
    PipoPlacementRepo& Repo() { return Get<PipoPlacementRepo>(); }
    int InBag() { return Get<PipoMannequinRecordSetProxy>().CountInBag(); }

    SegmentRecord segment;
    PipoMannequinRecordSet records;
    MannequinBlockInventory owned{Dictionary<BlockKey, int>{{Mannequin, 3}}};
    BuildModeFlagCollection flags;
    TransactionNotifier notifier;
    Figures figures;
    // Tests read it back after the saver has run, so the container must hand out this very object.
    Server server;
    Alert alert;
};

// Changes are judged by comparing values, not by whether a setter was called: another Pipo without
// a pose counts as a change, and putting both back takes it away.
TEST_F(MannequinTest, AreChangedOnlyWhileTheyDifferFromWhatWasSaved) {
    EXPECT_TRUE(Repo().IsUnchanged());
    EXPECT_EQ(3, InBag());
    const EditedBlockId first = Repo()[0].BlockId;
    Repo().SetPipoAppearance(first, Visitor, {});
    EXPECT_FALSE(Repo().IsUnchanged());
    Repo().SetPipoAppearance(first, Resident, 2);
    EXPECT_TRUE(Repo().IsUnchanged());
    // Moves the block through the model and not the repo, whose comparison must notice it all the
    // same.
    Get<BuildModeModel>().ForceMove(first, BlockTransform({7, 7, 0}, {}));
    EXPECT_FALSE(Repo().IsUnchanged());
}

// The bag starts with 3, goes to 2 when one is spawned and back to 3 when that one is removed.
TEST_F(MannequinTest, ComeOutOfTheBagAndGoBack) {
    auto& purchases = Get<IBlockPurchaseContext>();
    purchases.SpawnBlock(Mannequin);
    Get<DecoPlacementFinderSystem>().AttachToGround({8, 8});
    EXPECT_EQ(2, InBag());
    EXPECT_TRUE(purchases.TryRemoveSpawnedBlock());
    EXPECT_EQ(3, InBag());
    // Spawning and removing cancel each other out, so not even an undo step may remain.
    EXPECT_FALSE(Get<IBuildCommandRecorder>().AvailableUndo());
    EXPECT_TRUE(Repo().IsUnchanged());
    Repo().Clear();
    // Clear gives back the two that stood here, 3 + 2 = 5. The one in the other segment stays
    // where it is.
    EXPECT_EQ(5, InBag());
    EXPECT_EQ(0, Repo().Count());
}

TEST_F(MannequinTest, AreListedWhereverTheyAre) {
    std::string places;
    for (const auto& location : Get<PipoMannequinRecordSetProxy>().IterateAllMannequins()) {
        // A BlockId means this building, a SegmentGuid alone another one, and neither of them the
        // bag.
        places += location.BlockId ? "here " : location.SegmentGuid ? "elsewhere " : "bag ";
    }
    // One text checks both the order and the numbers: 1 elsewhere, 2 here and 3 in the bag, which
    // make the 6 below.
    EXPECT_EQ("elsewhere here here bag bag bag ", places);
    EXPECT_EQ(6, Get<PipoMannequinRecordSetProxy>().CountAllMannequin());
}

// Whoever was called from another attraction has left it, also when the player keeps nothing else.
TEST_F(MannequinTest, TellTheServerWhoHasLeftHisPlace) {
    auto& mannequins = Get<PipoMannequinRecordSetProxy>();
    auto& saver = Get<PipoPlacementSaver>();
    // Nothing has changed and nobody was ejected, so neither call may reach the server.
    saver.SaveEjectedAsync();
    saver.SaveAsync();
    EXPECT_EQ("", server.Saved);
    EXPECT_TRUE(mannequins.IsPipoAlreadyPlaced(Visitor));
    mannequins.EjectPipo(Visitor);
    EXPECT_FALSE(mannequins.IsPipoAlreadyPlaced(Visitor));
    // The ejected Pipo stood in another segment, so this building doesn't count as changed. That
    // is why he needs a way of saving of his own.
    EXPECT_FALSE(saver.IsChanged());
    // The same call that sent nothing above now has someone to report.
    saver.SaveEjectedAsync();
    EXPECT_EQ("ejected", server.Saved);
    EXPECT_EQ(std::vector{Visitor}, server.Ejected);
}

}
