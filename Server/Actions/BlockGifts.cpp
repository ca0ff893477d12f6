/*
 * Fills the gaps of attractions in which replacements stand in for special blocks. An entry in the
 * owner's missing blocks keeps, for each kind, how many were lacking at first, how many are filled
 * and how many gifts are waiting. SendGift raises the waiting count in somebody else's save,
 * TakeGifts moves gifts from waiting to filled, and FillOwn uses the player's own blocks; both of
 * these let Replace change the structure. Once every kind is filled, Complete closes the entry
 * through ForgetMissing and pays the reward.
 */
#include <algorithm>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/ReplacementBlockTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Server/Actions/Actions.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Attractions.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Players/Structures.h"

// Special blocks that an attraction lacks come later, from its builder or as gifts.
namespace Nimb::Server {

using namespace Protocol;

namespace {

// Said when a kind is not lacking or no more of it is wanted, and also when the sender has no
// gifts left for today.
constexpr const char* enoughBlocks = "SVR_ERROR_54701_ENOUGH_BLOCK";
constexpr const char* completeAttraction = "SVR_ERROR_54702_ALREADY_FILLED_COMPLETE_ATTRACTION";
constexpr int keptGiftLogs = 50;
using FilledBlocks = google::protobuf::RepeatedPtrField<ProtoFilledBlockInfo>;

// Null for an attraction that lacks nothing.
Saves::MissingBlocks* MissingIn(Saves::Player& player, const std::string& segment) {
    // The result points into the player given, so changes through it last only if that player is
    // the saved one and not a copy.
    auto& all = *player.mutable_missingblocks();
    const auto found = std::ranges::find(all, segment, &Saves::MissingBlocks::segmentguid);
    return found == all.end() ? nullptr : &*found;
}

// Takes the result of MissingIn as it is, null included. The two refusals tell an attraction that
// lacks nothing from one that does not lack this block.
ProtoAttractionAlterBlockInfo& KindOf(Saves::MissingBlocks* missing, int block) {
    if (!missing) throw Refusal(completeAttraction);
    const auto found =
        std::ranges::find(*missing->mutable_kinds(), block, &ProtoAttractionAlterBlockInfo::specialblockkey);
    if (found == missing->mutable_kinds()->end()) throw Refusal(enoughBlocks);
    return *found;
}

int CountWanted(const ProtoAttractionAlterBlockInfo& kind) {
    // Waiting gifts count as good as filled, so that no more are sent than there are gaps. Of 5
    // lacking with 2 filled and 1 waiting, 2 are still wanted. Taking a gift moves it from one
    // count to the other and leaves the result as it is.
    return kind.initialalterblockcount() - kind.filledblockcount() - kind.giftblockcount();
}

bool WantsGifts(const Saves::MissingBlocks& missing) {
    return std::ranges::any_of(missing.kinds(), [](const auto& kind) { return CountWanted(kind) > 0; });
}

// The special blocks take the places of their replacements, and of nothing else.
void Replace(Caller& caller, const std::string& guid, const FilledBlocks& filled) {
    ProtoSegment& segment = caller.Segment(guid);
    const StructureModel structure = Structures::Of(segment);
    // Works on a copy that is stored only at the end, so one wrong entry leaves the structure of
    // the segment as it was.
    std::vector<BlockNode> blocks(structure.begin(), structure.end());
    const Data::ReplacementBlockTable replacements(caller.Rules.Get<Data::BlockDetailTable>());
    for (const ProtoFilledBlockInfo& info : filled) {
        // An index past the end makes at() throw. A negative one becomes a huge number in the cast
        // and throws as well.
        BlockNode& block = blocks.at(static_cast<std::size_t>(info.index()));
        const BlockKey original = replacements.GetOriginalBlockKey(block.BlockKey);
        // A block that is its own original is no replacement and has no gap to fill. This also
        // stops an index that is listed twice, because the first entry has already put the
        // original there. The block named in the request has to be that very original.
        if (original == block.BlockKey || original.GetValue() != info.block().key()) throw Refusal();
        block.BlockKey = original;
    }
    Structures::Set(segment, StructureModel(std::move(blocks)));
}

void FillOwn(Caller& caller, const ProtoFillSpecialBlockToAttractionReq& request, ProtoItemUpdateResult& answer) {
    Belongings belongings(caller);
    for (const ProtoFilledBlockInfo& info : request.filledblockinfos()) {
        // Each entry in the request stands for one block in one place, so it adds one to its kind
        // and takes one from the belongings.
        auto& kind = KindOf(MissingIn(caller.Player, request.segmentguidbytes()), info.block().key());
        kind.set_filledblockcount(kind.filledblockcount() + 1);
        belongings.Change(SPECIAL_BLOCK, info.block().key(), -1);
    }
    Replace(caller, request.segmentguidbytes(), request.filledblockinfos());
    Deeds::Count(caller, PlayEventType::FillSpecialBlockCount, request.filledblockinfos_size());
    answer = belongings.Changes();
}

void TakeGifts(Caller& caller, const ProtoReceiveSpecialBlockGiftReq& request) {
    for (const ProtoFilledBlockInfo& info : request.filledblockinfos()) {
        auto& kind = KindOf(MissingIn(caller.Player, request.segmentguidbytes()), info.block().key());
        // A gift must be waiting for each block, as several entries of the same kind use up the
        // count one by one.
        if (kind.giftblockcount() < 1) throw Refusal();
        kind.set_giftblockcount(kind.giftblockcount() - 1);
        kind.set_filledblockcount(kind.filledblockcount() + 1);
        // The block goes from the gift straight into the building and does not pass through the
        // belongings. It is unlocked here, as no change of the belongings takes place that could
        // do it.
        Belongings(caller).Unlock(BlockKey(info.block().key()));
    }
    Replace(caller, request.segmentguidbytes(), request.filledblockinfos());
    Deeds::Count(caller, PlayEventType::FillSpecialBlockCount, request.filledblockinfos_size());
}

// All special blocks pay now, also those that stood there from the beginning.
void Complete(Caller& caller, const std::string& guid, ProtoCompleteAttractionByFillSpecialBlockRes& answer) {
    const Saves::MissingBlocks* missing = MissingIn(caller.Player, guid);
    // Only filled blocks count. A gift that is still waiting has to be taken first.
    const auto isFilled = [](const auto& kind) { return kind.filledblockcount() >= kind.initialalterblockcount(); };
    if (!missing || !std::ranges::all_of(missing->kinds(), isFilled)) throw Refusal();
    // Comes after the last use of missing, which points into the list that this call is about.
    answer.set_ismailsent(Attractions::ForgetMissing(caller, guid));
    const StructureModel structure = Structures::Of(caller.Segment(guid));
    Belongings belongings(caller);
    Attractions::RewardFor(caller.Rules, Structures::SpecialBlocksOf(caller.Rules, structure), belongings);
    *answer.mutable_itemupdateresult() = belongings.Changes();
}

int GiftsLeftToday(Caller& caller) {
    auto& times = *caller.Player.mutable_gifttimes();
    // Times of other days are dropped from the save for good, so the list holds only today's
    // gifts. With a limit of 5, and 2 gifts from today and 3 from yesterday, 3 are left.
    const auto old =
        std::ranges::remove_if(times, [&](std::int64_t time) { return Deeds::IsOfAnotherDay(time, caller.Now); });
    times.erase(old.begin(), old.end());
    return caller.Rules.Get<Data::GeneralSettings>().SpecialBlockGift.DefaultDailySpecialBlockGiftLimit - times.size();
}

// Empty when nobody else has such an attraction.
std::string OwnerOf(Caller& caller, const std::string& segment) {
    for (const std::string& mid : caller.Players.AllMids()) {
        // A copy, because MissingIn wants a player that it could change. Nothing is written back
        // from it.
        Saves::Player player = *caller.Players.Find(mid);
        // The caller is left out, so nobody can send gifts to an attraction of their own.
        if (mid != caller.Mid && MissingIn(player, segment)) return mid;
    }
    return {};
}

void LogGift(const Caller& caller, Saves::Player& owner, int block) {
    auto& logs = *owner.mutable_giftlog();
    // Makes room before adding: at 50 entries the oldest, which stands in front, goes first.
    if (logs.size() == keptGiftLogs) logs.DeleteSubrange(0, 1);
    ProtoGiftLog& log = *logs.Add();
    log.set_sendermid(caller.Mid);
    log.set_sendernickname(caller.Player.world().simpleuserinfo().name());
    log.set_blockkey(block);
    log.set_createunixtime(caller.Now.GetValue());
}

void SendGift(Caller& caller, const ProtoSendSpecialBlockGiftReq& request, ProtoItemUpdateResult& answer) {
    const std::string owner = OwnerOf(caller, request.segmentguidbytes());
    if (owner.empty()) throw Refusal(completeAttraction);
    // Those whose day has just begun may think that they have some.
    if (GiftsLeftToday(caller) < 1) throw Refusal(enoughBlocks);
    Belongings belongings(caller);
    belongings.Change(SPECIAL_BLOCK, request.blockkey(), -1);
    const auto& block = caller.Rules.Get<Data::BlockDetailTable>()[BlockKey(request.blockkey())];
    // The sender earns mileage for the gift, by an amount that depends on the block.
    belongings.Change(ProtoCurrencyType::BlockMileage, block.AcquireBlockMileageAmountByGift.GetValue());
    // This is what GiftsLeftToday counts, so it has to be noted for every gift that is sent.
    caller.Player.add_gifttimes(caller.Now.GetValue());
    caller.Players.Change(owner, [&](Saves::Player& player) {
        // Looked up again in the player that is being changed, as OwnerOf has only seen a copy.
        // Whether the block is still wanted is also decided here, on the counts that are about to
        // change.
        auto& kind = KindOf(MissingIn(player, request.segmentguidbytes()), request.blockkey());
        if (CountWanted(kind) < 1) throw Refusal(enoughBlocks);
        kind.set_giftblockcount(kind.giftblockcount() + 1);
        LogGift(caller, player, request.blockkey());
    });
    Deeds::CountForever(caller, PlayEventType::SendSpecialBlockGiftCount);
    answer = belongings.Changes();
}

void ListMissing(Caller& caller, const std::string& segment, ProtoGetAttractionAlterBlockInfosRes& answer) {
    // The caller's own entry goes first, as OwnerOf leaves the caller out. If nobody lacks blocks
    // in this segment, the list stays empty and the call is not refused.
    if (const auto* own = MissingIn(caller.Player, segment)) {
        *answer.mutable_alterblockinfos() = own->kinds();
    } else if (const std::string owner = OwnerOf(caller, segment); !owner.empty()) {
        Saves::Player player = *caller.Players.Find(owner);
        *answer.mutable_alterblockinfos() = MissingIn(player, segment)->kinds();
    }
}

void AddBlockGifts(CallTable& calls) {
    calls.On(Rpcs::GetAttractionAlterBlockInfos, [](Caller& caller, const auto& request, auto& answer) {
        ListMissing(caller, request.segmentguidbytes(), answer);
    });
    calls.On(Rpcs::FillSpecialBlockToAttraction, [](Caller& caller, const auto& request, auto& answer) {
        FillOwn(caller, request, *answer.mutable_itemupdateresult());
    });
    calls.On(Rpcs::ReceiveSpecialBlockGift,
             [](Caller& caller, const auto& request, auto&) { TakeGifts(caller, request); });
    calls.On(Rpcs::CompleteAttractionByFillSpecialBlock, [](Caller& caller, const auto& request, auto& answer) {
        Complete(caller, request.segmentguidbytes(), answer);
    });
    calls.On(Rpcs::SendSpecialBlockGift, [](Caller& caller, const auto& request, auto& answer) {
        SendGift(caller, request, *answer.mutable_itemupdateresult());
    });
    calls.On(Rpcs::GetSendingGiftAvailableAttractions, [](Caller& caller, const auto& request, auto& answer) {
        // Set before the target is looked up, so the game learns the remaining number even when
        // there is no such player.
        answer.set_dailyremainsendinggiftavailablecount(GiftsLeftToday(caller));
        const auto owner = caller.Players.Find(request.targetmid());
        if (!owner) return;
        for (const auto& missing : owner->missingblocks()) {
            // Attractions whose gaps are all covered by waiting gifts are left out, as SendGift
            // would refuse them.
            if (WantsGifts(missing)) answer.add_segmentguidbyteslist(missing.segmentguid());
        }
    });
    calls.On(Rpcs::GetGiftStackedAttractionInfos, [](Caller& caller, const auto&, auto& answer) {
        for (const auto& missing : caller.Player.missingblocks()) {
            const bool hasGifts =
                std::ranges::any_of(missing.kinds(), [](const auto& kind) { return kind.giftblockcount() > 0; });
            // Named once, however many kinds have gifts waiting.
            if (hasGifts) answer.add_segmentguidbyteslist(missing.segmentguid());
        }
    });
    calls.On(Rpcs::GetGiftLogList, [](Caller& caller, const auto&, auto& answer) {
        *answer.mutable_giftloglist() = caller.Player.giftlog();
    });
}

const RegisterCalls registeredBlockGifts(&AddBlockGifts);

}

}
