/*
 * Fills the save of a new player in a fixed order. Make writes who the player is and gives the
 * start items; then Begin prepares empty land for the quests, or Settle hands over a finished
 * village with its quests done, and the letters come last. The helpers change the same save, often
 * through a Belongings made for the moment, and many of them append to lists. Make therefore
 * expects a save that is still empty, and running it twice would double entries.
 */
#include "Server/Players/NewPlayer.h"

#include "Base/Records/QuestKeys.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Collections/CollectingBookRichTable.h"
#include "Data/Tables/Guides/ContentsUnlockFlagTable.h"
#include "Data/Tables/Items/CurrencyTables.h"
#include "Data/Tables/Pipos/MypoTables.h"
#include "Data/Tables/Quests/QuestGroupTable.h"
#include "Data/Tables/Quests/QuestMemberTable.h"
#include "Data/Tables/Settings/AddOnAccountCreationSettings.h"
#include "Saves.pb.h"
#include "Server/Content/GameRules.h"
#include "Server/Content/Island.h"
#include "Server/Content/SampleVillage.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/FirstVillage.h"
#include "Server/Players/Letters.h"
#include "Server/Players/Structures.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

// Neighbours get the levels 1 to 7: a seed of 2 gives level 3, and a seed of 7 gives level 1
// again. A serial tag is the number on top of the first, such as 1005 for number 5.
constexpr int firstSerialTag = 1000, levelsOfNeighbors = 7;
constexpr const char* noQuests = "x";

// Skin and hair colour must be there. Brows, eyes and mouth fall back to a default key, while
// clothes that are missing stay unset, which a reader of the message can tell from a key.
ProtoMypoAppearance MessageOf(const PipoCostumeAppearance& look) {
    ProtoMypoAppearance message;
    message.set_skincolorfashionkey(look.SkinColorFashionKey.GetValue());
    message.set_haircolorfashionkey(look.HairColorFashionKey.GetValue());
    message.set_eyebrowfashionkey(look.EyebrowFashionKey.GetOrDefault({}).GetValue());
    message.set_eyefashionkey(look.EyeFashionKey.GetOrDefault({}).GetValue());
    message.set_mouthfashionkey(look.MouthFashionKey.GetOrDefault({}).GetValue());
    if (look.HairItemKey.HasValue()) message.set_hairitemkey(look.HairItemKey.Value().GetValue());
    if (look.TopItemKey.HasValue()) message.set_topitemkey(look.TopItemKey.Value().GetValue());
    if (look.BottomItemKey.HasValue()) message.set_bottomitemkey(look.BottomItemKey.Value().GetValue());
    return message;
}

// A month in which to try the blocks of members.
void Join(Saves::Player& player, UtcTime now) {
    ProtoMembershipLiteInfo& membership = *player.add_memberships();
    membership.set_membershiplitekey("Week");
    membership.set_starttimemillisec(now.GetValue());
    membership.set_expiretimemillisec(now.AddDays(30).GetValue());
}

// The letters carry their presents as JSON. Neighbours get them too, as Make does not ask who the
// player is.
void SendWelcome(Saves::Player& player, UtcTime now) {
    SendMail(player, "Welcome", R"({"Currency":{"FreeCrystal":50}})", now);
    SendMail(player, "Present", R"({"Currency":{"BlockPiece":300},"FunctionalItem":[[1004,2]]})", now);
}

}

void PlayerMaker::Make(Saves::Player& player, const NewPlayer& wish) const {
    player.set_version(Version);
    ProtoEnterWorld2Res& world = *player.mutable_world();
    ProtoSimpleUser& user = *world.mutable_simpleuserinfo();
    user.set_mid(wish.Mid);
    // Neighbours have come as far as they liked.
    user.set_homelevel(wish.Seed == 0 ? 1 : 1 + wish.Seed % levelsOfNeighbors);
    user.set_veskmasterlevel(1);
    user.set_serialtag(firstSerialTag + wish.Number);
    world.mutable_islandinfo()->set_id(1);
    world.mutable_islandinfo()->set_title(Island::Title);
    player.mutable_mypo()->set_mid(wish.Mid);
    player.mutable_mypo()->set_lastupdatetimemillisec(wish.Now.GetValue());
    player.mutable_misc()->set_isusernamefirstchangefree(true);
    player.mutable_liveops()->set_firstdaymillisec(wish.Now.GetValue());
    // Comes before the two ways part, so that both find the inventories and start items in place.
    GiveStartItems(player, wish);
    wish.Start == PlayerStart::EmptyLand ? Begin(player, wish) : Settle(player, wish);
    // Only those who come later bring something.
    player.clear_newpipos();
    SendWelcome(player, wish.Now);
}

void PlayerMaker::Begin(Saves::Player& player, const NewPlayer& wish) const {
    ProtoEnterWorld2Res& world = *player.mutable_world();
    // A player without a name is called by the id.
    world.mutable_simpleuserinfo()->set_name(wish.Mid);
    // The bare mark means that no group of quests is done. FinishQuests starts from the same mark
    // and appends to it.
    world.mutable_questinfo()->set_questflags(noQuests);
    player.set_maydrawfirstpipos(true);
    player.set_maydrawfirstblocks(true);
    // They may choose between practising first and the film alone.
    player.add_unlockedfeatures("TutorialOff");
    player.mutable_misc()->set_lastresidencecollecttimemillisec(wish.Now.GetValue());
    // Comes last, when name, quests and first draws are already set in the save that it is given.
    FirstVillage::Begin(player, wish, _rules, _village);
}

void PlayerMaker::Settle(Saves::Player& player, const NewPlayer& wish) const {
    player.mutable_world()->mutable_simpleuserinfo()->set_name(wish.Name);
    // Clears the list of unlocked features and writes it anew, so whatever is to unlock more has
    // to come after it.
    FinishQuests(player);
    Join(player, wish.Now);
    Dress(player, wish);
    FirstVillage::Build(player, wish, _rules, _village);
    Belongings belongings(player, _rules);
    // Only now, so that these Pipos are free.
    belongings.Receive(_village.Belongings());
    // Players can then build on with the blocks their village is made of, even those that are
    // otherwise earned. It reads the segments after the village was built, for before that there
    // is nothing to find. A key comes up again for each block of its kind, so Unlock has to bear
    // repeats.
    for (const ProtoSegment& segment : player.world().villagedetailinfo().segments()) {
        for (const BlockNode& block : Structures::Standing(_rules, segment)) belongings.Unlock(block.BlockKey);
    }
}

// Appends one completed mark for each group, in the order of the table, so three groups give the
// start mark and three more. As flags and features are replaced and not added to, it can be called
// again for a save that already has some.
void PlayerMaker::FinishQuests(Saves::Player& player) const {
    std::string flags = noQuests;
    player.clear_unlockedfeatures();
    // Appends without a look at what is there, so a feature that both a quest and the contents
    // unlock is listed twice.
    const auto unlock = [&](const ManagedFeatureKey& feature) { player.add_unlockedfeatures(feature.ToString()); };
    for (const Data::QuestGroupInfo& group : _rules.Get<Data::QuestGroupTable>()) {
        flags += QuestGroupProgress::Completed.ToString();
        for (const Data::QuestMemberInfo& quest : _rules.Get<Data::QuestMemberTable>().GetMembers(group.Name)) {
            std::ranges::for_each(quest.UnlockingManagedFeatureKeyList, unlock);
        }
    }
    // Some features hang on no quest, so the quests alone would leave them locked. Contents
    // without a feature key are passed over.
    for (const Data::ContentsUnlockFlagInfo& contents : _rules.Get<Data::ContentsUnlockFlagTable>()) {
        if (contents.UnlockingManagedFeatureKey) unlock(*contents.UnlockingManagedFeatureKey);
    }
    player.mutable_world()->mutable_questinfo()->set_questflags(flags);
    player.mutable_world()->mutable_questinfo()->clear_questdetails();
}

void PlayerMaker::GiveStartItems(Saves::Player& player, const NewPlayer& wish) const {
    const auto& start = _rules.Get<Data::AddOnAccountCreationSettings>();
    // Each kind gets an entry, even if nothing will lie in it, and this is done before Belongings
    // puts in the first item.
    for (int kind = ProtoInventoryKind_MIN; kind <= ProtoInventoryKind_MAX; ++kind) {
        player.mutable_inventory()->add_inventories()->set_kind(static_cast<ProtoInventoryKind>(kind));
    }
    for (int robot = 0; robot < start.AddCleanRobot; ++robot)
        player.mutable_world()->add_cleanrobots()->set_robotid(robot);
    // Tokens start at the most that the table allows, with now as the time of their last change.
    ProtoTimeCurrencyInfo& tokens = *player.mutable_world()->add_timecurrencyinfos();
    tokens.set_amount(_rules.Get<Data::TimeCurrencyTable>()[TimeCurrencyType::MultiPlayToken].MaxCount);
    tokens.set_lastupdatetimemillisec(wish.Now.GetValue());

    Belongings belongings(player, _rules);
    belongings.Change(ProtoCurrencyType::GreenEssence, start.AddGreenEssence.GetValue());
    belongings.Change(ProtoCurrencyType::BlockPiece, start.AddBlockPiece.GetValue());
    belongings.Change(ProtoCurrencyType::TourToken, start.AddTourToken.GetValue());
    belongings.Change(ProtoCurrencyType::Crystal, start.AddCrystal.GetValue());
    belongings.Change(ProtoCurrencyType::CreatorCredit, 0);
    belongings.Change(ProtoCurrencyType::BlockMileage, start.AddBlockMileage.GetValue());
    belongings.Change(ProtoCurrencyType::CostumeMileage, 0);
    for (const auto& [key, amount] : start.AddFunctionalItem) belongings.Change(FUNCTIONAL, key.GetValue(), amount);
    for (const auto& [key, amount] : start.AddSpecialBlock) belongings.Change(SPECIAL_BLOCK, key.GetValue(), amount);
    for (const auto& [key, amount] : start.AddMannequin) belongings.Change(MANNEQUIN_BLOCK, key.GetValue(), amount);
    for (const auto& [key, amount] : start.AddProfileCardBackground) {
        belongings.Change(MYPO_PROFILE_BACKGROUND, key.GetValue(), amount);
    }
    for (const PerkKey pipo : start.AddPipo) belongings.Add(pipo);
    for (const BlockKey block : start.UnlockBlock) belongings.Unlock(block);
    // Uses the same Belongings and adds to the blocks that the settings have just unlocked.
    UnlockFirstBlocks(belongings);
}

// All but what players collect in books or have as members.
void PlayerMaker::UnlockFirstBlocks(Belongings& belongings) const {
    const auto& collected = _rules.Get<Data::CollectingBookGroupMemberSetTable>();
    for (const Data::BlockDetailInfo& block : _rules.Get<Data::BlockDetailTable>()) {
        // One of these reasons is enough to hold a block back: a member's block stays locked even
        // if no book asks for it. Blocks that are not unlockable are left out as well.
        const bool isEarned =
            block.IsSpecialBlock() || block.IsMannequin || block.IsMembership || collected.TryGet(block.Key);
        if (block.Unlockable && !isEarned) belongings.Unlock(block.Key);
    }
}

void PlayerMaker::Dress(Saves::Player& player, const NewPlayer& wish) const {
    const auto& presets = _rules.Get<Data::MypoPresetTable>();
    // Seeds beyond the last preset start over: with five presets, seed 14 takes the one at index
    // 4. Real players have seed 0 and so the first. The table must not be empty, or the remainder
    // divides by zero.
    const PipoCostumeAppearance& look = presets[wish.Seed % presets.Count()].Appearance;
    *player.mutable_mypo()->mutable_mypoappearance() = MessageOf(look);
    Belongings belongings(player, _rules);
    // What the player wears must also be owned, so each piece that the look names goes into the
    // inventory once.
    for (const auto& item : {look.HairItemKey, look.TopItemKey, look.BottomItemKey}) {
        if (item.HasValue()) belongings.Change(COSTUME, item.Value().GetValue(), 1);
    }
}

}
