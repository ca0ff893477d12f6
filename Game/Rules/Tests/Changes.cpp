/*
 * Tests what listeners hear when items or buildings change, and also how places around a rectangle
 * and looks of Pipos are computed. The tests of notifiers send handmade transactions straight to a
 * TransactionNotifier, with no transactor in between, and collect what arrives in vectors.
 * Subscriptions are kept in variables for as long as they are meant to hear something.
 */
#include <gmock/gmock.h>

#include "Data/Tables/Pipos/PipoFashionTables.h"
#include "Engine/Core/Shapes.h"
#include "Game/Rules/Items/ItemAmountChangeNotifier.h"
#include "Game/Rules/Pipos/VariousRandomPipoAppearanceProvider.h"
#include "Game/Rules/Segments/SegmentNotifiers.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/Commands/WalletCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Tells of one command, with one result to match it, and then of the whole transaction, so that
// both calls of the notifier are made.
template <class Command, class... Arguments>
void Commit(TransactionNotifier& notifier, TransactionType type, Arguments&&... arguments) {
    const Transaction transaction(type,
                                  CommandList{std::make_shared<const Command>(std::forward<Arguments>(arguments)...)});
    notifier.NotifyCommand(transaction, CommitResults(1));
    notifier.NotifyTransaction(transaction);
}

// Each call makes a new guid, so two towers are separate records although they share a building
// key.
std::shared_ptr<SegmentRecord> AddTower(SegmentRecordSet& segments) {
    auto tower = std::make_shared<SegmentRecord>();
    tower->Guid = SegmentGuid(Guid::New());
    tower->BuildingKey = BuildingKey("aTower");
    segments.Add(tower);
    return tower;
}

}

TEST(ItemAmountChangeNotifierTest, TellsTheWholeAmountOfACurrencyAndOnlyThatOfTheItem) {
    TransactionNotifier transactions;
    ItemAmountChangeNotifier notifier(transactions);
    std::vector<std::int64_t> crystals, tickets;
    const auto onCrystals =
        notifier.Subscribe(ItemCurrencyType::FreeCrystal, [&](std::int64_t amount) { crystals.push_back(amount); });
    auto onTickets = notifier.Subscribe(FunctionalItemKey(7), [&](std::int64_t amount) { tickets.push_back(amount); });
    // The amounts 3 and 4 are expected to arrive as their sum, 7.
    Commit<UpdateCrystalCommand>(transactions, TransactionType::LevelUp, CrystalAmount(Crystal(3), Crystal(4)), false);
    // Nobody has subscribed to item 8, so its 5 must not turn up among the tickets.
    Commit<UpdateFunctionalItemAmountCommand>(transactions, TransactionType::LevelUp, FunctionalItemKey(8), 5);
    Commit<UpdateFunctionalItemAmountCommand>(transactions, TransactionType::LevelUp, FunctionalItemKey(7), 6);
    // The 9 that follows must go unheard, which leaves 6 as the one amount of tickets.
    onTickets.Dispose();
    Commit<UpdateFunctionalItemAmountCommand>(transactions, TransactionType::LevelUp, FunctionalItemKey(7), 9);
    EXPECT_THAT(crystals, ElementsAre(7));
    EXPECT_THAT(tickets, ElementsAre(6));
}

TEST(SegmentNotifiersTest, TellOfMovedBuildingsEverywhereAndThenInTheirVillage) {
    TransactionNotifier transactions;
    SegmentRecordSet segments;
    const auto tower = AddTower(segments), other = AddTower(segments);
    SegmentPlacementChangeNotifier notifier(transactions, segments);
    std::vector<std::string> heard;
    const auto hear = [&heard](std::string who) {
        return [&heard, who](const SegmentList& moved) { heard.push_back(who + std::to_string(moved.size())); };
    };
    // The villages subscribe before the listener to everything does, so the order expected below
    // cannot come from the order of subscribing.
    const auto here = notifier.Subscribe(VillageGuid(1), hear("here"));
    const auto elsewhere = notifier.Subscribe(VillageGuid(2), hear("elsewhere"));
    const auto anywhere = notifier.Subscribe(hear("anywhere"));
    // Both towers move in one command. Their placements can be empty, as the notifier reads just
    // the keys.
    Commit<UpdateSegmentPlacementCommand>(
        transactions, TransactionType::VillageEditDone, VillageGuid(1),
        std::vector<UpdateSegmentPlacementCommand::ChangedPlacement>{{tower->Guid, {}}, {other->Guid, {}}});
    // The digit is the size of the list: one call with two buildings, not two calls. Village 2 was
    // not edited, so its listener stays silent.
    EXPECT_THAT(heard, ElementsAre("anywhere2", "here2"));
}

TEST(SegmentNotifiersTest, TellOfBuildingsThatRunDifferently) {
    TransactionNotifier transactions;
    SegmentRecordSet segments;
    const auto tower = AddTower(segments);
    SegmentRunningStateChangeNotifier notifier(transactions, segments);
    std::vector<SegmentGuid> heard;
    const auto subscription =
        notifier.OnRunningStateChanged.Subscribe([&](SegmentRecord& segment) { heard.push_back(segment.Guid); });
    // The same command is sent again below under another type. It is the type that decides whether
    // listeners hear of it.
    Commit<UpdateSegmentStateCommand>(transactions, TransactionType::CustomizeStructure, tower->Guid,
                                      SegmentState::Running);
    EXPECT_THAT(heard, IsEmpty());
    Commit<UpdateSegmentStateCommand>(transactions, TransactionType::ActivateBuilding, tower->Guid,
                                      SegmentState::Running);
    Commit<UpdateSegmentLevelCommand>(transactions, TransactionType::LevelUpBuilding, tower->Guid, Level(2));
    // The tower is heard twice, once for its activation and once for its new level.
    EXPECT_THAT(heard, ElementsAre(tower->Guid, tower->Guid));
}

// The rectangle is 4 wide and 2 high, so a full round is 12. It starts at (4, 2), reaches (4, 0)
// at 2, (0, 0) at 6 and (0, 2) at 8, and is back at the start at 12. The rectangle's own position
// of 10, 10 does not show in the results.
TEST(PipoCalculatorTest, WalksAroundTheRectangle) {
    std::vector<std::pair<float, float>> places;
    for (const float progress : {0, 1, 2, 3, 6, 8, 9, 12}) {
        const Vector2 place = PipoCalculator::GetPositionFromProgress(progress, {10, 10, 4, 2});
        // Rounded to hundredths, so that small errors of floating point do not break the exact
        // comparison.
        places.emplace_back(std::round(place.x * 100) / 100, std::round(place.y * 100) / 100);
    }
    EXPECT_THAT(places, ElementsAre(std::pair(4, 2), std::pair(4, 1), std::pair(4, 0), std::pair(3, 0), std::pair(0, 0),
                                    std::pair(0, 2), std::pair(1, 2), std::pair(4, 2)));
}

// The one parts pool holds a single fashion key, so picking from it at random gives the same part
// each time. That lets the test count parts although the provider chooses by chance.
TEST(VariousRandomPipoAppearanceProviderTest, DressesPipos) {
    using PartsKey = VariousRandomPipoAppearancePartsPoolKey;
    const VariousRandomPipoPartsPoolTable parts({{PartsKey(1), "", {PipoFashionKey(11)}}});
    const PipoPresetTable presets({{PipoPresetKey(5), {}}});
    const VariousRandomPipoPoolTable pools({});
    const VariousRandomPipoAppearanceProvider provider(pools, parts, presets);
    VariousRandomPipoPoolInfo pool;
    pool.SkinColor = pool.HairColor = pool.Hair = pool.Eye = pool.Eyebrow = pool.Mouth = PartsKey(1);
    pool.AccFace = pool.AccBreast = pool.AccWaist = PartsKey(1);
    pool.Coat = pool.Top = PartsKey(1);
    // No preset to take, whatever the rate says.
    pool.FixedRate = 1;
    // A rate of 1 for no accessories makes this pick certain.
    pool.AccRate0 = 1;
    const PipoAppearance plain = provider.PickAppearance(pool);
    EXPECT_TRUE(plain.CoatFashionKey.HasValue());
    // The pool offers both a coat and a top, and the coat is expected to leave no place for the
    // top.
    EXPECT_FALSE(plain.TopFashionKey.HasValue());
    EXPECT_EQ(4 + 2 + 1U, plain.GetEquipFashionKeys().size());
    pool.AccRate0 = 0;
    pool.AccRate3 = 1;
    // With the rate moved to three accessories, the seven keys from before become ten.
    EXPECT_EQ(4 + 2 + 1 + 3U, provider.PickAppearance(pool).GetEquipFashionKeys().size());
    // Now that there is a preset, the fixed rate of 1 takes effect. The preset has an empty look,
    // so the result equals a default appearance.
    pool.Fixed = {PipoPresetKey(5)};
    EXPECT_EQ(PipoAppearance(), provider.PickAppearance(pool));
}

}
