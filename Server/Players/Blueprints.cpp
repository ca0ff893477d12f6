/*
 * Publishes blueprints, hands them out as items and keeps count of their likes and sales.
 * Blueprints are passed around as copies, so a change lasts only once SaveBlueprint is called, as
 * AddLike and AddSale do for the copy they are given. AddSale raises the sales and the grade, and
 * WaitingRewards compares both with what has been paid to find what the maker can still collect.
 * Presets of the game go through the same Publish, but are hidden from sale.
 */
#include "Server/Players/Blueprints.h"

#include <algorithm>

#include "Data/Tables/Blueprints/BlueprintGradeTable.h"
#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Data/Tables/Blueprints/BlueprintSettings.h"
#include "Engine/Core/Guid.h"
#include "Protocol/Codecs.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Players/Structures.h"

namespace Nimb::Server::Blueprints {

using namespace Protocol;

namespace {

constexpr const char* notOnSale = "SVR_ERROR_52706_BLUEPRINT_NOT_ON_SALE_STATE";
constexpr int lowestGrade = 1;

// The highest position of a block, not the number of layers. Positions are stored doubled, so 7
// gives 3; a blueprint without blocks has height 0.
int HeightOf(const ProtoBlueprint& blueprint) {
    int height = 0;
    for (const BlockNode& block : Structures::Of(blueprint))
        height = std::max(height, block.Placement.Pos.DoubledY.GetValue() / 2);
    return height;
}

ProtoBlueprintSource SourceOf(const Data::BlueprintPresetInfo& preset) {
    switch (Data::BlueprintPresetTable::GetSource(preset.CreatorType)) {
        case Data::BlueprintSource::Hjw: return BlueprintSourceHjw;
        case Data::BlueprintSource::HjwPremium: return BlueprintSourceHjwPremium;
        case Data::BlueprintSource::NpcChaos: return BlueprintSourceNpcChaos;
        default: return BlueprintSourceVeskAcademy;
    }
}

// Returns its id.
std::string PublishPreset(Caller& caller, const Data::BlueprintPresetInfo& preset) {
    const Publication publication{"", "$" + preset.Key.Text(), preset.AttractionBuildingKey.Text(),
                                  MessageOf(caller.Rules.Blueprint(preset.BuildingBlueprint)), SourceOf(preset)};
    Saves::Blueprint blueprint = Publish(caller.Players, publication, caller.Now);
    // Publish has saved the blueprint before it could be hidden, so it is saved a second time.
    // Hidden, it fails IsOnSale, and OnSale refuses to hand it out.
    blueprint.mutable_info()->mutable_simpleblueprintinfo()->set_blueprintstate(Hidden);
    caller.Players.SaveBlueprint(blueprint);
    // As text, because it goes into a setting; Preset parses it back into bytes.
    return BlueprintGuid::FromByteString(blueprint.info().simpleblueprintinfo().blueprintguidbytes()).ToString();
}

}

Saves::Blueprint Publish(PlayerStore& players, const Publication& publication, UtcTime now) {
    Saves::Blueprint blueprint;
    // Counted once and kept, as the price and the rewards are worked out from this number later.
    blueprint.mutable_info()->set_totalblockamount(CountBlocks(publication.Steps));
    ProtoSimpleBlueprintInfo& info = *blueprint.mutable_info()->mutable_simpleblueprintinfo();
    const Guid guid = Guid::New();
    info.set_blueprintguidbytes(std::string(guid.Bytes().begin(), guid.Bytes().end()));
    info.set_ownermid(publication.Maker);
    info.set_blueprintname(publication.Name);
    info.set_buildingkey(publication.BuildingKey);
    info.set_blueprintsource(publication.Source);
    info.set_grade(lowestGrade);
    // The lowest grade counts as paid from the beginning, so that WaitingRewards gives a reward
    // only for grades reached by sales.
    blueprint.set_paidgrade(lowestGrade);
    *info.mutable_blueprint() = publication.Steps;
    info.set_createtimemillisec(now.GetValue());
    info.set_lastupdateunixtimemillisec(now.GetValue());
    players.SaveBlueprint(blueprint);
    return blueprint;
}

bool IsOnSale(const Saves::Blueprint& blueprint) {
    return blueprint.info().simpleblueprintinfo().blueprintstate() == Protocol::OnSale;
}

Saves::Blueprint OnSale(Caller& caller, const std::string& guidBytes) {
    const auto found = caller.Players.FindBlueprint(guidBytes);
    // One that does not exist and one that is hidden get the same refusal.
    if (!found || !IsOnSale(*found)) throw Refusal(notOnSale);
    return *found;
}

BlockPiece PriceOf(const GameRules& rules, const Saves::Blueprint& blueprint) {
    return rules.Get<Data::BlueprintSettings>().BlueprintPrice.Calculate(blueprint.info().simpleblueprintinfo().grade(),
                                                                         blueprint.info().totalblockamount());
}

Saves::Blueprint Preset(Caller& caller, const BlueprintPresetKey& key) {
    const auto* preset = caller.Rules.Get<Data::BlueprintPresetTable>().TryGet(key);
    if (!preset) throw Refusal();
    // The setting remembers the id of the published preset; the function publishes it when there
    // is none yet. All players thus share one blueprint for each preset.
    const std::string guid =
        caller.Players.Setting("preset " + key.Text(), [&] { return PublishPreset(caller, *preset); });
    // The blueprint has to stay in the store as long as the setting names it.
    return *caller.Players.FindBlueprint(BlueprintGuid::Parse(guid).ToByteString());
}

// Name and grade are copied into the item, so it keeps those of this moment when the blueprint
// rises later. The answer refers to the entry in the player's bag, not to a copy.
ProtoBlueprintItem& AddItem(Caller& caller, const Saves::Blueprint& blueprint) {
    const ProtoSimpleBlueprintInfo& info = blueprint.info().simpleblueprintinfo();
    ProtoBlueprintItem& item = *caller.Player.add_blueprintitems();
    // The item has an id apart from that of the blueprint, so that two items of one blueprint can
    // be told apart when one is taken out.
    item.set_itemguidbytes(BlueprintItemGuid(Guid::New()).ToByteString());
    item.set_blueprintinfoguidbytes(info.blueprintguidbytes());
    item.set_createtimemillisec(caller.Now.GetValue());
    item.set_grade(info.grade());
    item.set_blueprintname(info.blueprintname());
    return item;
}

bool IsLikedBy(const Saves::Blueprint& blueprint, const std::string& mid) {
    return std::ranges::find(blueprint.likers(), mid) != blueprint.likers().end();
}

// Adds the fan without looking for him in the list. Ask IsLikedBy first, or a second like of the
// same player counts again.
void AddLike(const Caller& fan, Saves::Blueprint& blueprint) {
    blueprint.add_likers(fan.Mid);
    ProtoSimpleBlueprintInfo& info = *blueprint.mutable_info()->mutable_simpleblueprintinfo();
    info.set_likecount(info.likecount() + 1);
    fan.Players.SaveBlueprint(blueprint);
}

void AddSale(const Caller& buyer, Saves::Blueprint& blueprint) {
    // Counts sales, while the list below holds each buyer once: a player who buys twice makes two
    // sales and one entry.
    const int sales = blueprint.info().buycount() + 1;
    blueprint.mutable_info()->set_buycount(sales);
    blueprint.mutable_info()->mutable_simpleblueprintinfo()->set_grade(
        buyer.Rules.Get<Data::BlueprintGradeTable>().CalculateGrade(sales));
    if (std::ranges::find(blueprint.buyers(), buyer.Mid) == blueprint.buyers().end()) blueprint.add_buyers(buyer.Mid);
    buyer.Players.SaveBlueprint(blueprint);
}

// Works the rewards out from the counters and marks nothing as paid, so asking again gives the
// same list until the paid values change.
google::protobuf::RepeatedPtrField<ProtoBlueprintReceivableReward> WaitingRewards(const Saves::Blueprint& blueprint) {
    google::protobuf::RepeatedPtrField<ProtoBlueprintReceivableReward> rewards;
    const ProtoSimpleBlueprintInfo& info = blueprint.info().simpleblueprintinfo();
    // The return type is written out to get a reference. Without it the lambda would return a
    // copy, and the grade and amount set on it would be lost.
    const auto add = [&](ProtoBlueprintRewardType type) -> ProtoBlueprintReceivableReward& {
        ProtoBlueprintReceivableReward& reward = *rewards.Add();
        reward.set_blueprintguidbytes(info.blueprintguidbytes());
        reward.set_rewardtype(type);
        reward.set_totalblockamount(blueprint.info().totalblockamount());
        return reward;
    };
    if (!blueprint.ispublishingpaid()) add(BlueprintRegistration);
    // One reward for each grade not paid yet: with grade 1 paid and grade 3 reached, there is one
    // for 2 and one for 3.
    for (int grade = blueprint.paidgrade() + 1; grade <= info.grade(); ++grade) add(BlueprintGradeUp).set_grade(grade);
    if (blueprint.info().buycount() <= blueprint.paidsales()) return rewards;
    ProtoBlueprintReceivableReward& sales = add(BlueprintSellReward);
    sales.set_grade(info.grade());
    // All unpaid sales go into one reward: 12 sold and 10 paid give an amount of 2.
    sales.set_amount(blueprint.info().buycount() - blueprint.paidsales());
    return rewards;
}

ProtoSaleBlueprintSimpleInfo SaleInfo(const Saves::Blueprint& blueprint) {
    const ProtoSimpleBlueprintInfo& info = blueprint.info().simpleblueprintinfo();
    ProtoSaleBlueprintSimpleInfo sale;
    sale.set_blueprintguidbytes(info.blueprintguidbytes());
    // Stored in milliseconds, sent in whole seconds: 1500 becomes 1.
    sale.set_laststateupdateunixtimesec(static_cast<int>(info.lastupdateunixtimemillisec() / 1000));
    sale.set_likecount(info.likecount());
    sale.set_buycount(blueprint.info().buycount());
    // The height is not stored, so each call unpacks the blueprint and walks through all its
    // blocks.
    sale.set_maxblockheight(HeightOf(info.blueprint()));
    sale.set_buildingkey(info.buildingkey());
    sale.set_totalblockamount(blueprint.info().totalblockamount());
    sale.set_createunixtimesec(static_cast<int>(info.createtimemillisec() / 1000));
    sale.set_lastupdateunixtimemillisec(info.lastupdateunixtimemillisec());
    sale.set_grade(info.grade());
    sale.set_ownermid(info.ownermid());
    sale.set_blueprintname(info.blueprintname());
    return sale;
}

ProtoBlueprint MessageOf(const BuildingBlueprint& blueprint) {
    ProtoBlueprint message;
    for (const BuildingBlueprint::Step& step : blueprint.Steps) {
        ProtoBlueprintStep& part = *message.add_steps();
        part.set_autoplay(step.AutoPlay);
        // Each step is packed by itself, in the order of the plan, so that the steps stay apart
        // when building.
        part.set_stepblockbytes(StructureCodec::EncodeToLZ4(StructureModel(step.BlockNodes)));
    }
    return message;
}

int CountBlocks(const ProtoBlueprint& blueprint) { return Structures::Of(blueprint).Count(); }

}
