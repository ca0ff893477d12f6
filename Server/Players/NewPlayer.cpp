#include "Server/Players/NewPlayer.h"

#include <fmt/format.h>

#include "Base/Records/QuestKeys.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Guides/ContentsUnlockFlagTable.h"
#include "Data/Tables/Items/CurrencyTables.h"
#include "Data/Tables/Pipos/MypoTables.h"
#include "Data/Tables/Pipos/PerkCategoryTable.h"
#include "Data/Tables/Quests/QuestGroupTable.h"
#include "Data/Tables/Quests/QuestMemberTable.h"
#include "Data/Tables/Settings/AddOnAccountCreationSettings.h"
#include "Engine/Core/Guid.h"
#include "Saves.pb.h"
#include "Server/Content/GameRules.h"
#include "Server/Content/Island.h"
#include "Server/Content/RoofPaint.h"
#include "Server/Content/SampleVillage.h"
#include "Server/Players/Belongings.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

constexpr int firstSerialTag = 1000;
constexpr const char* noQuests = "x";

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

void SendWelcome(Saves::Player& player, UtcTime now) {
    SendMail(player, "Welcome", R"({"Currency":{"FreeCrystal":50}})", now);
    SendMail(player, "Present", R"({"Currency":{"BlockPiece":300},"FunctionalItem":[[1004,2]]})", now);
}

}

void PlayerMaker::Make(Saves::Player& player, const NewPlayer& wish) const {
    ProtoEnterWorld2Res& world = *player.mutable_world();
    ProtoSimpleUser& user = *world.mutable_simpleuserinfo();
    user.set_mid(wish.Mid);
    user.set_name(wish.Name);
    user.set_homelevel(1);
    user.set_veskmasterlevel(1);
    user.set_serialtag(firstSerialTag + wish.Number);
    world.mutable_islandinfo()->set_id(1);
    world.mutable_islandinfo()->set_title(Island::Title);
    MakeVillage(player, wish);
    FinishQuests(player);
    GiveStartItems(player, wish);
    OpenShops(player, wish.Now);
    Dress(player, wish);
    SendWelcome(player, wish.Now);
    player.mutable_misc()->set_isusernamefirstchangefree(true);
    player.mutable_misc()->set_lastresidencecollecttimemillisec(wish.Now.GetValue());
}

void PlayerMaker::MakeBeginner(Saves::Player& player) const {
    ProtoEnterWorld2Res& world = *player.mutable_world();
    // A player without a name is called by the id.
    world.mutable_simpleuserinfo()->set_name(world.simpleuserinfo().mid());
    world.mutable_questinfo()->set_questflags(noQuests);
    player.clear_unlockedfeatures();
    player.mutable_mypo()->clear_mypoappearance();
    for (ProtoInventoryInfo& inventory : *player.mutable_inventory()->mutable_inventories()) {
        if (inventory.kind() == COSTUME) inventory.clear_slotitems();
    }
    player.clear_shops();
    player.clear_attractions();
    player.set_maydrawfirstpipos(true);
    player.set_maydrawfirstblocks(true);

    ProtoVillageDetail& village = *world.mutable_villagedetailinfo();
    village.clear_roadbytes();
    village.clear_sitetilebytes();
    auto& segments = *village.mutable_segments();
    const auto others =
        std::ranges::remove_if(segments, [](const auto& segment) { return segment.buildingkey() != "Home"; });
    segments.erase(others.begin(), others.end());
    segments.at(0).set_level(0);
    segments.at(0).set_state(Constructing);
}

void PlayerMaker::MakeVillage(Saves::Player& player, const NewPlayer& wish) const {
    ProtoVillageDetail& village = *player.mutable_world()->mutable_villagedetailinfo();
    ProtoVillageBase& base = *village.mutable_base();
    base.set_id(wish.Number);
    base.set_cellid(wish.CellId);
    base.set_ownermid(wish.Mid);
    base.set_layoutname(_rules.Get<Data::AddOnAccountCreationSettings>().DefaultVillageLayout.at(0).Text());
    _village.Build(village, wish.Seed);
    if (wish.Seed != 0) RoofPaint(_rules, wish.Seed).Paint(village);
    for (const ProtoSegment& segment : village.segments()) {
        if (segment.usetype() == Attraction) {
            ProtoAttractionInfo& attraction = *player.add_attractions();
            attraction.set_segmentguidbytes(segment.segmentguidbytes());
            attraction.set_attractionname(
                "$" + _village.AttractionAt(segment.chunkmin().x(), segment.chunkmin().z(), wish.Seed));
            attraction.set_originmakermid(wish.Mid);
        }
        if (segment.buildingkey() != "Home") continue;
        base.set_signaturesegmentguidbytes(segment.segmentguidbytes());
        base.set_centerchunkcoordx(static_cast<float>(segment.chunkmin().x()) + 1.5f);
        base.set_centerchunkcoordz(static_cast<float>(segment.chunkmin().z()) + 1.5f);
    }
}

// All that quests and levels unlock can be used at once.
void PlayerMaker::FinishQuests(Saves::Player& player) const {
    std::string flags = noQuests;
    const auto unlock = [&](const ManagedFeatureKey& feature) { player.add_unlockedfeatures(feature.ToString()); };
    for (const Data::QuestGroupInfo& group : _rules.Get<Data::QuestGroupTable>()) {
        flags += QuestGroupProgress::Completed.ToString();
        for (const Data::QuestMemberInfo& quest : _rules.Get<Data::QuestMemberTable>().GetMembers(group.Name)) {
            std::ranges::for_each(quest.UnlockingManagedFeatureKeyList, unlock);
        }
    }
    for (const Data::ContentsUnlockFlagInfo& contents : _rules.Get<Data::ContentsUnlockFlagTable>()) {
        if (contents.UnlockingManagedFeatureKey) unlock(*contents.UnlockingManagedFeatureKey);
    }
    player.mutable_world()->mutable_questinfo()->set_questflags(flags);
}

void PlayerMaker::GiveStartItems(Saves::Player& player, const NewPlayer& wish) const {
    const auto& start = _rules.Get<Data::AddOnAccountCreationSettings>();
    for (int kind = ProtoInventoryKind_MIN; kind <= ProtoInventoryKind_MAX; ++kind) {
        player.mutable_inventory()->add_inventories()->set_kind(static_cast<ProtoInventoryKind>(kind));
    }
    for (int robot = 0; robot < start.AddCleanRobot; ++robot)
        player.mutable_world()->add_cleanrobots()->set_robotid(robot);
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
    for (const PerkKey pipo : start.AddPipo) belongings.Add(pipo);
    // Only those who come later bring something.
    player.clear_newpipos();
    for (const Data::BlockDetailInfo& block : _rules.Get<Data::BlockDetailTable>()) {
        if (block.Unlockable && !block.IsSpecialBlock()) belongings.Unlock(block.Key);
    }
}

// Each Pipo works in the first shop that suits it.
void PlayerMaker::OpenShops(Saves::Player& player, UtcTime now) const {
    std::vector<int> idle;
    for (const ProtoPerkPipo& pipo : player.pipos().perkpipolist()) idle.push_back(pipo.perkpipokey());
    for (const ProtoSegment& segment : player.world().villagedetailinfo().segments()) {
        if (segment.usetype() != Shop) continue;
        ProtoSegmentProductionInfo& production = *player.mutable_shops()->add_segmentproductioninfolist();
        production.set_segmentguidbytes(segment.segmentguidbytes());
        production.set_lastupdatetimemillisec(now.GetValue());
        const auto& shop = _rules.Get<Data::ShopBuildingTable>()[BuildingKey(segment.buildingkey())];
        const auto& category = _rules.Get<Data::PerkCategoryTable>()[shop.PipoSlotPerkCategory.at(0)];
        const auto worker = std::ranges::find_if(idle, [&](int key) { return category.Has(PerkKey(key)); });
        if (worker == idle.end()) continue;
        ProtoSegmentPipoSlotInfo& slot = *player.mutable_shops()->add_segmentslotpipoinfolist();
        slot.set_segmentguidbytes(segment.segmentguidbytes());
        slot.set_perkpipokey(*worker);
        slot.set_lastupdatetimemillisec(now.GetValue());
        idle.erase(worker);
    }
}

void PlayerMaker::Dress(Saves::Player& player, const NewPlayer& wish) const {
    const auto& presets = _rules.Get<Data::MypoPresetTable>();
    const PipoCostumeAppearance& look = presets[wish.Seed % presets.Count()].Appearance;
    player.mutable_mypo()->set_mid(wish.Mid);
    player.mutable_mypo()->set_lastupdatetimemillisec(wish.Now.GetValue());
    *player.mutable_mypo()->mutable_mypoappearance() = MessageOf(look);
    Belongings belongings(player, _rules);
    for (const auto& item : {look.HairItemKey, look.TopItemKey, look.BottomItemKey}) {
        if (item.HasValue()) belongings.Change(COSTUME, item.Value().GetValue(), 1);
    }
}

void SendMail(Saves::Player& player, std::string_view name, std::string_view rewards, UtcTime now) {
    const auto text = [&](std::string_view part) { return fmt::format(R"({{"TextKey":"Mail.{}.{}"}})", name, part); };
    ProtoMail& mail = *player.add_mails();
    mail.set_mailguid(Guid::New().ToString());
    mail.set_pipopresetkey(1);
    mail.set_sender(text("Sender"));
    mail.set_body(text("Body"));
    mail.set_rewarditemsjsonstring(std::string(rewards));
    mail.set_sendunixtime(now.GetValue());
    mail.set_expireunixtime(now.AddDays(30).GetValue());
}

}
