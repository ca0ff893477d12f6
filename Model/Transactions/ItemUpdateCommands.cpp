/*
 * Turns the common part of a server answer into commands, each of which states one change; the
 * records themselves change only when the list is committed. The overload for a whole answer walks
 * the sections of the message in a fixed order and hands most of them to a helper, while the
 * overloads for one currency or time currency serve both those helpers and callers that hold a
 * single change. shownAtOnce is passed down to decide whether a change shows on the HUD with the
 * commit, and requestTime goes to the achievement counts. Commands are appended at the end, so
 * what the list already held stays ahead.
 */
#include "Model/Transactions/ItemUpdateCommands.h"

#include "Base/Records/BuildingBlueprint.h"
#include "Model/Records/Wire/Amounts.h"
#include "Model/Records/Wire/Blueprints.h"
#include "Model/Transactions/Commands/AccountCommands.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/Commands/PipoCommands.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/Commands/WalletCommands.h"
#include "Model/Transactions/UpdateResourceCommandUtils.h"
#include "Protocol/Conversions.h"
#include "Protocol/Entities/ItemUpdateResult.pb.h"

namespace Nimb::Model::ItemUpdateResultUtils {

namespace {

using Flag = FireUIChangeSignalFlag;

// An empty list says nothing.
template <class Command, class Message>
bool AppendUnlessEmpty(const ProtoList<Message>& messages, CommandList& commands) {
    // The answer tells the caller whether an update was added, so that counts which belong to the
    // same list can be left out together with it.
    if (messages.empty()) return false;
    commands.Add<Command>(messages);
    return true;
}

// Gains of some currencies are counted, and may fly to the HUD first.
bool IsShownAtOnce(CurrencyType type, std::int64_t delta, Flag shownAtOnce) {
    // Zero counts as no gain, so an unchanged amount is treated like a spend.
    const bool isGain = delta >= 1;
    switch (type) {
        // A spend has nothing to fly, so it shows even without the flag: -5 gives true whatever
        // shownAtOnce says, while +5 needs the flag.
        case CurrencyType::GreenEssence: return !isGain || Overlaps(shownAtOnce, Flag::GreenEssence);
        case CurrencyType::BlockPiece: return !isGain || Overlaps(shownAtOnce, Flag::BlockPiece);
        // For this one and Crystal the flag alone decides, whichever way the amount went.
        case CurrencyType::BlockMileage: return Overlaps(shownAtOnce, Flag::BlockMileage);
        case CurrencyType::Crystal: return Overlaps(shownAtOnce, Flag::Crystal);
        // A currency without a case of its own is not held back, so one that should fly to the HUD
        // needs both a flag and a case here.
        default: return true;
    }
}

// The updates of the wallet come from one change at a time, while the collecting commands are each
// offered the whole list. They therefore follow the loop, once for the ordinary currencies and
// once for the time currencies.
void AppendCurrencies(const Protocol::ProtoItemUpdateResult& update, CommandList& commands, Flag shownAtOnce) {
    const auto& currencies = update.currencyupdateresult();
    for (const auto& pair : currencies) ParseAndAppendCommands(pair, commands, shownAtOnce);
    IncreaseEventCollectingGetCurrencyCommand::TryAppend(commands, currencies);
    IncreaseEventCollectingSpendCurrencyCommand::TryAppend(commands, currencies);
    IncreaseCollectingSpendCurrencyCommand::TryAppend(commands, currencies);

    const auto& timeCurrencies = update.timecurrencyupdateresults();
    // The type of the message picks the overload, here the one for time currencies that is defined
    // further down.
    for (const auto& change : timeCurrencies) ParseAndAppendCommands(change, commands, shownAtOnce);
    IncreaseCollectingSpendTimeCurrencyCommand::TryAppend(commands, timeCurrencies);
    IncreaseEventCollectingSpendTimeCurrencyCommand::TryAppend(commands, timeCurrencies);
    IncreaseEventCollectingGetTimeCurrencyCommand::TryAppend(commands, timeCurrencies);
}

void AppendItems(const Protocol::ProtoItemUpdateResult& update, CommandList& commands) {
    const auto& items = update.functionalitemupdateresults();
    // The counts stand behind the update of the inventory and are built from the same messages.
    // Without items neither the update nor a count is appended.
    if (!AppendUnlessEmpty<UpdateFunctionalItemListCommand>(items, commands)) return;
    IncreaseCollectingFunctionalItemCommand::Appends(commands, items);
    IncreaseEventCollectingGetFunctionalItemCommand::Appends(commands, items);
    IncreaseEventCollectingSpendFunctionalItemCommand::Appends(commands, items);
    IncreaseCollectingSpendFunctionalItemCommand::Appends(commands, items);
}

void AppendBlocks(const Protocol::ProtoItemUpdateResult& update, CommandList& commands, UtcTime requestTime) {
    using Achievement = IncreaseAchievementCollectingCountCommand;
    const auto& specialBlocks = update.specialblockitemupdateresults();
    // The same list feeds the event count and both achievement counts, collected and spent; it is
    // left to those commands to take from it what concerns them.
    if (AppendUnlessEmpty<UpdateSpecialBlockInventoryCommand>(specialBlocks, commands)) {
        IncreaseEventCollectingSpendSpecialBlockCommand::Appends(commands, specialBlocks);
        Achievement::AppendsCollect(commands, specialBlocks, requestTime,
                                    PlayEventType::Achievement_CollectSpecialBlockKey);
        Achievement::AppendsSpend(commands, specialBlocks, requestTime,
                                  PlayEventType::Achievement_SpendSpecialBlockKey);
    }
    // Mannequin blocks change the inventory but have no counts here, so the returned value is not
    // needed.
    AppendUnlessEmpty<UpdateMannequinBlockInventoryCommand>(update.mannequinblockitemupdateresults(), commands);
}

void AppendCostumes(const Protocol::ProtoItemUpdateResult& update, CommandList& commands, UtcTime requestTime) {
    const auto& costumes = update.costumeitemupdateresults();
    if (AppendUnlessEmpty<UpdateCostumeItemListCommand>(costumes, commands)) {
        IncreaseAchievementCollectingCountCommand::AppendsCollect(commands, costumes, requestTime,
                                                                  PlayEventType::Achievement_CollectCostumeKey);
    }
    // This stands outside the check above, so the event count is appended even when no costume
    // came, then with 0. Two costumes with acquired amounts 2 and 1 give a single command with 3.
    int acquired = 0;
    for (const auto& costume : costumes) acquired += costume.acquireamount();
    commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_PipoCostumeItemCount, acquired);
}

void AppendBlueprintItems(const Protocol::ProtoItemUpdateResult& update, CommandList& commands) {
    for (const auto& item : update.blueprintitemaddresults()) {
        commands.Add<AddRewardBlueprintItemCommand>(BlueprintItemGuid::FromByteString(item.blueprintitemguid()),
                                                    item.simpleblueprintinfo(),
                                                    BlueprintPresetKey(item.blueprintpresetkey()));
        // Without this mark the player gets just the blueprint item, and its blocks are not
        // touched.
        if (!item.withvesk()) continue;
        // The blocks to build it with come along.
        const auto blocks = Unmarshal(item.simpleblueprintinfo().blueprint()).GetStructure().GetBlockKeyAndAmounts();
        // Both commands get the full list of blocks in the structure. What they really added or
        // unlocked is known after the commit, where ItemUpdateCommitResult collects it from their
        // results.
        commands.Add<TryUpdateSpecialBlockCommand>(blocks);
        commands.Add<TryUnlockBlockCommand>(blocks);
    }
}

void AppendShops(const Protocol::ProtoItemUpdateResult& update, CommandList& commands) {
    for (const auto& shop : update.segmentproductionupdateresults()) {
        // An unset message reads as its defaults, which would give an update for a segment with an
        // empty guid.
        if (!shop.has_productioninfo()) continue;
        commands.Add<UpdateShopProductionEntryCommand>(shop.productioninfo());
        // The guid is taken from the same production info as above, so both commands speak of the
        // same segment.
        commands.Add<UpdateSkipTalentApplyCommand>(
            SegmentGuid::FromByteString(shop.productioninfo().segmentguidbytes()),
            shop.skipfirstbonusapplyupdatepairlist());
    }
}

}

void ParseAndAppendCommands(const Protocol::ProtoCurrencyUpdatePair& update, CommandList& commands, Flag shownAtOnce) {
    // Read as zeros, it would empty the wallet.
    if (!update.has_updateresult()) return;
    const CurrencyType type = Protocol::ToCurrencyType(update.currencytype());
    // The delta decides about counting and display; it is not what the wallet is set to.
    const std::int64_t delta = GetDelta(update.updateresult());
    // These two currencies have a collecting count, and it goes up for gains alone. A spend skips
    // both branches and gives just the wallet command.
    if (delta >= 1 && type == CurrencyType::BlockPiece) {
        commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::BlockPieceCollecting, static_cast<int>(delta));
    } else if (delta >= 1 && type == CurrencyType::GreenEssence) {
        commands.Add<IncreaseCollectingDetailCommand>(PlayEventType::GreenEssenceCollecting, static_cast<int>(delta));
    }
    // The command carries the amount afterwards: going from 10 to 15 sets the wallet to 15, and
    // the delta of 5 serves the count and the flag.
    commands.push_back(UpdateResourceCommandUtils::CreateCommand(type, GetAfterAmount(update.updateresult()),
                                                                 IsShownAtOnce(type, delta, shownAtOnce)));
}

void ParseAndAppendCommands(const Protocol::ProtoTimeCurrencyUpdateResult& update, CommandList& commands,
                            Flag shownAtOnce) {
    // Throws for what is no time currency.
    Protocol::ToTimeCurrencyType(update.timecurrencytype());
    // One flag stands for whatever time currency comes, and gains and spends are treated alike.
    commands.Add<UpdateTimeCurrencyCommand>(update, Overlaps(shownAtOnce, Flag::MultiPlayToken));
}

// The order of the calls is the order of the commands in the list, and the Transactor commits in
// that order. A section that is missing adds nothing, except for costumes, whose event count is
// appended regardless. So even an empty answer yields one command.
void ParseAndAppendCommands(const Protocol::ProtoItemUpdateResult& update, CommandList& commands, Flag shownAtOnce,
                            UtcTime requestTime) {
    AppendCurrencies(update, commands, shownAtOnce);
    AppendItems(update, commands);
    AppendBlocks(update, commands, requestTime);
    AppendCostumes(update, commands, requestTime);
    for (const auto& mileage : update.seasonblockmileageupdateresults()) {
        commands.Add<UpdateSeasonCurrencyCommand>(mileage, Overlaps(shownAtOnce, Flag::SeasonCurrency));
    }
    AppendBlueprintItems(update, commands);
    if (!update.unlockedblockkeylist().empty()) commands.Add<UnlockBlockCommand>(update.unlockedblockkeylist());
    // Presence is asked for because an unset message would read as zero experience before and
    // after.
    if (update.has_veskmasterexpupdateresult()) {
        commands.Add<UpdateReceivedVeskMasterExpCommand>(update.veskmasterexpupdateresult());
    }
    AppendUnlessEmpty<ApplyPerkPipoAddResultCommand>(update.perkpipoaddresults(), commands);
    AppendShops(update, commands);
    AppendUnlessEmpty<UpdateProfileCardBackgroundItemListCommand>(update.mypoprofilebgitemupdateresults(), commands);
    AppendUnlessEmpty<UpdateBadgeItemListCommand>(update.badgeitemupdateresults(), commands);
    for (const auto& buff : update.villagebuffupdateresults()) commands.Add<ActivateVillageBuffCommand>(buff);
}

}
