/*
 * Takes a map from its creation through any number of saves to publishing or deletion, for its
 * owner only. The record of a map and its content are read separately: the record holds owner,
 * status, texts and picture, the content holds rules and village. Handlers work on a copy of the
 * record and write it back at the end, so a Refusal on the way leaves the stored map alone. Saving
 * and publishing need a map that is still being created, while a deleted map keeps its record and
 * counts as gone.
 */
#include <algorithm>

#include "Data/Tables/Quests/QuestGroupTable.h"
#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Engine/Core/Guid.h"
#include "Engine/Core/Text.h"
#include "Engine/Rendering/ImageCodecs.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Names.h"
#include "Server/Players/OwnMaps.h"
#include "Server/Players/PlayerStore.h"

// Games that players make, until they are published.
namespace Nimb::Server {

using namespace Protocol;

namespace {

// Applies to width and height alike.
constexpr int longestMapSide = 512;

const Data::MultiPlaySettings& MapSettings(const Caller& caller) { return caller.Rules.Get<Data::MultiPlaySettings>(); }

// Throws a Refusal for a map of somebody else.
Saves::PlayMap OwnMap(Caller& caller, const std::string& guid) {
    // Unknown, foreign and deleted maps are all refused in the same way, so the answer does not
    // tell which of these it was.
    const auto map = caller.Players.FindPlayMap(guid);
    const bool isOwn = map && map->info().ownermid() == caller.Mid;
    if (!isOwn || map->info().status() == MultiModePlayMapStatusDeleted) throw Refusal();
    return *map;
}

// What comes back is a copy. Changes to it are lost unless the caller saves it.
Saves::PlayMap UnfinishedMap(Caller& caller, const std::string& guid) {
    Saves::PlayMap map = OwnMap(caller, guid);
    if (map.info().status() != MultiModePlayMapStatusCreating) throw Refusal();
    return map;
}

// Goes through the maps of all players and keeps his. Deleted ones are dropped, so deleting a map
// makes its place free again.
std::vector<Saves::PlayMap> MapsOf(Caller& caller) {
    std::vector<Saves::PlayMap> maps = caller.Players.AllPlayMaps();
    std::erase_if(maps, [&](const Saves::PlayMap& map) {
        return map.info().ownermid() != caller.Mid || map.info().status() == MultiModePlayMapStatusDeleted;
    });
    return maps;
}

ProtoMultiModePlayMapData ContentOf(Caller& caller, const std::string& guid) {
    ProtoMultiModePlayMapData content;
    content.ParseFromString(caller.Players.PlayMapFile(guid));
    return content;
}

// The quests that lead there are the only condition that the server knows of.
bool MayMakeMaps(const Caller& caller) {
    // The flags hold one character for each quest group, at the index given by the group's key.
    // They are widened first so that the index counts characters and not bytes.
    const std::u16string flags = ToUtf16(caller.Player.world().questinfo().questflags());
    return std::ranges::all_of(MapSettings(caller).PlayMapCreateUserCondition, [&](const PlayCondition& condition) {
        if (condition.Key != PlayEventType::CompleteQuestGroup) return true;
        const auto* group = caller.Rules.Get<Data::QuestGroupTable>().TryGet(QuestGroupName(condition.Value1));
        // An unknown group gets the length of the flags as its index, which the check below turns
        // into a condition that is not met. With 40 flags that is index 40, and 40 < 40 is false.
        const auto index = group ? static_cast<std::size_t>(group->Key.GetValue()) : flags.size();
        return index < flags.size() && QuestGroupProgress::Parse(flags[index]).IsCompleted;
    });
}

// A copy of another map lies on the village of that one, as it was then.
ProtoVillageDetail VillageFor(Caller& caller, const ProtoCreateMultiModePlayMapReq& request) {
    // Only a copy needs a source map, and it has to be one of his own, since OwnMap refuses all
    // others. Every other source takes the village as it is now.
    if (request.playmapsource() != ProtoCreateMultiModePlayMapSource_CopyFromMap) return caller.Village();
    return ContentOf(caller, OwnMap(caller, request.playmapsourcedetail()).info().playmapguid()).villagedetailinfo();
}

void CreateMap(Caller& caller, const ProtoCreateMultiModePlayMapReq& request, ProtoCreateMultiModePlayMapRes& answer) {
    // With 3 places by default and 2 bought, a player with five maps is refused the sixth.
    const int places = MapSettings(caller).PlayMapDefaultSlotCount + caller.Player.playmaps().boughtplaces();
    if (!MayMakeMaps(caller) || std::ssize(MapsOf(caller)) >= places) throw Refusal();
    OwnMaps::Check(caller.Rules, request.playmaprule());
    ProtoMultiModePlayMapData content;
    *content.mutable_playmaprule() = request.playmaprule();
    *content.mutable_villagedetailinfo() = VillageFor(caller, request);
    // Paid only after the rules and the source were accepted, because both steps above can still
    // refuse the request.
    Belongings belongings(caller);
    belongings.Pay(MapSettings(caller).PlayMapCreatePrice);
    *answer.mutable_itemupdateresult() = belongings.Changes();

    Saves::PlayMap map;
    map.set_source(request.playmapsource());
    map.set_sourcedetail(request.playmapsourcedetail());
    // Its first save brings the name.
    ProtoMultiModePlayMapInfo& info = *map.mutable_info();
    info.set_playmapguid(Guid::New().ToString());
    info.set_ownermid(caller.Mid);
    info.set_createunixtimemillisec(caller.Now.GetValue());
    // The content is moved away here and must not be used afterwards.
    OwnMaps::Save(caller.Players, map, std::move(content));
    *answer.mutable_newplaymapinfo() = OwnMaps::InfoOf(caller, map);
}

void TakeMapPicture(Caller& caller, const std::string& bytes, ProtoMultiModePlayMapInfo& info) {
    // Only a view of the request's bytes, without a copy, so it must not outlive them.
    const std::span file(reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size());
    // The size is checked before the picture is decoded, which spares that work for one that is
    // too large. 512 by 300 passes, 513 by 10 does not.
    const auto [width, height] = ReadImageSize(file);
    if (std::max(width, height) > longestMapSide) throw Refusal();
    // Throws for a file that is damaged, or no JPEG.
    DecodeJpeg(file);
    // The former picture is named along with the new one so that it can be replaced. For the first
    // picture that name is empty. The bytes are stored as they came, and the decoded picture is
    // dropped.
    info.set_imageurl(caller.Players.ReplacePicture(info.imageurl(), bytes));
}

// Nothing is saved when one of the two texts is refused.
bool TakeTexts(Caller& caller, const ProtoTemporarySaveMultiModePlayMapReq& request,
               ProtoTemporarySaveMultiModePlayMapRes& answer, ProtoMultiModePlayMapInfo& info) {
    const Data::MultiPlaySettings& settings = MapSettings(caller);
    // A text that is not part of the request counts as valid and is left unchanged. The verdict
    // refers into the answer, so the client learns about each text separately.
    const auto take = [&](bool isGiven, const std::string& words, int longest, bool isDescription,
                          ProtoNameValidationResult& verdict) {
        verdict.set_isvalid(true);
        const Names::Limits limits{static_cast<std::size_t>(longest), isDescription, isDescription};
        if (isGiven) verdict = Names::Check(words, caller.Rules.Words(), limits);
        return verdict.isvalid();
    };
    const bool isNamed = take(request.has_mapname(), request.mapname(), settings.PlayMapNameMaxLengthByte, false,
                              *answer.mutable_namevalidationresult());
    // Checked even if the name was refused, so that one answer carries both verdicts.
    const bool isDescribed =
        take(request.has_mapdescription(), request.mapdescription(), settings.PlayMapDescriptionMaxLengthByte, true,
             *answer.mutable_descriptionvalidationresult());
    // Written whatever the verdicts are. That is harmless because the info belongs to a copy,
    // which SaveMap drops when this returns false.
    if (request.has_mapname()) info.set_mapname(request.mapname());
    if (request.has_mapdescription()) info.set_description(request.mapdescription());
    return isNamed && isDescribed;
}

void SaveMap(Caller& caller, const ProtoTemporarySaveMultiModePlayMapReq& request,
             ProtoTemporarySaveMultiModePlayMapRes& answer) {
    Saves::PlayMap map = UnfinishedMap(caller, request.playmapguid());
    if (!TakeTexts(caller, request, answer, *map.mutable_info())) return;
    // Starts from the saved content, so rules or a village that the request does not bring stay as
    // they were.
    ProtoMultiModePlayMapData content = ContentOf(caller, request.playmapguid());
    if (request.has_playmaprule()) {
        OwnMaps::Check(caller.Rules, request.playmaprule());
        *content.mutable_playmaprule() = request.playmaprule();
    }
    if (request.usecurrentvillageinfo()) *content.mutable_villagedetailinfo() = caller.Village();
    // Comes after the checks of texts and rules, since it replaces the stored picture at once and
    // not only with the save below.
    if (request.has_playmapimagebytes()) TakeMapPicture(caller, request.playmapimagebytes(), *map.mutable_info());
    OwnMaps::Save(caller.Players, map, std::move(content));
    *answer.mutable_newplaymapinfo() = OwnMaps::InfoOf(caller, map);
}

void PublishMap(Caller& caller, const std::string& guid) {
    Saves::PlayMap map = UnfinishedMap(caller, guid);
    ProtoMultiModePlayMapInfo& info = *map.mutable_info();
    // A map needs a name and a picture to be published. A description may be missing.
    if (info.mapname().empty() || info.imageurl().empty()) throw Refusal();
    // From here on UnfinishedMap refuses the map, so it can be neither changed nor published
    // again, and its maker gets the experience below once.
    info.set_status(MultiModePlayMapStatusPublished);
    info.set_publishedunixtimemillisec(caller.Now.GetValue());
    caller.Players.SavePlayMap(map);
    ProtoSimpleUser& maker = *caller.Player.mutable_world()->mutable_simpleuserinfo();
    maker.set_creatorexp(maker.creatorexp() + MapSettings(caller).PlayMapCreateReward.CreatorExp.GetValue());
}

// Rooms where it is played go on. Whoever has lost the answer asks again.
void DeleteMap(Caller& caller, const std::string& guid) {
    // Looks at the record directly, because OwnMap would refuse a deleted map and with it a
    // repeated request. A deleted map of somebody else still ends in that refusal.
    const auto known = caller.Players.FindPlayMap(guid);
    const bool isGone = known && known->info().status() == MultiModePlayMapStatusDeleted;
    if (isGone && known->info().ownermid() == caller.Mid) return;
    Saves::PlayMap map = OwnMap(caller, guid);
    map.mutable_info()->set_status(MultiModePlayMapStatusDeleted);
    caller.Players.SavePlayMap(map);
}

void DescribeMap(Caller& caller, const std::string& guid, ProtoGetMyMultiModePlayMapDetailInfoRes& answer) {
    const Saves::PlayMap map = OwnMap(caller, guid);
    *answer.mutable_playmapinfo() = OwnMaps::InfoOf(caller, map);
    answer.set_playmapurl(caller.Address + "/maps/" + guid);
    answer.set_playmapsource(map.source());
    answer.set_playmapsourcedetail(map.sourcedetail());
}

void BuyPlace(Caller& caller, ProtoItemUpdateResult& changes) {
    Saves::PlayMaps& own = *caller.Player.mutable_playmaps();
    // One price for each further place, and the number already bought is the index of the next.
    // With three prices the first place costs the one at index 0, and after three places the
    // request is refused.
    const std::vector<Crystal>& prices = MapSettings(caller).PlayMapSlotUnlockCrystalPrice;
    const auto bought = static_cast<std::size_t>(own.boughtplaces());
    if (bought >= prices.size()) throw Refusal();
    Belongings belongings(caller);
    belongings.Change(ProtoCurrencyType::Crystal, -prices[bought].GetValue());
    own.set_boughtplaces(own.boughtplaces() + 1);
    changes = belongings.Changes();
}

void AddMapEditing(CallTable& calls) {
    calls.On(Rpcs::CreateMultiModePlayMap, CreateMap);
    calls.On(Rpcs::TemporarySaveMultiModePlayMap, SaveMap);
    calls.On(Rpcs::PublishMultiModePlayMap,
             [](Caller& caller, const auto& request, auto&) { PublishMap(caller, request.playmapguid()); });
    calls.On(Rpcs::DeleteMultiModePlayMap,
             [](Caller& caller, const auto& request, auto&) { DeleteMap(caller, request.playmapguid()); });
    calls.On(Rpcs::GetMyMultiModePlayMapDetailInfo, [](Caller& caller, const auto& request, auto& answer) {
        DescribeMap(caller, request.playmapguid(), answer);
    });
    calls.On(Rpcs::GetMultiModePlayMyMapList, [](Caller& caller, const auto&, auto& answer) {
        for (const Saves::PlayMap& map : MapsOf(caller)) *answer.add_playmapinfo() = OwnMaps::InfoOf(caller, map);
    });
    calls.On(Rpcs::GetMultiModeUserPlayMapInfo, [](Caller& caller, const auto&, auto& answer) {
        // Only the places that were bought, without those that everybody has.
        answer.set_multimodepaymentplaymapslot(caller.Player.playmaps().boughtplaces());
    });
    calls.On(Rpcs::BuyMultiModePlayMapSlot,
             [](Caller& caller, const auto&, auto& answer) { BuyPlace(caller, *answer.mutable_itemupdateresult()); });
}

const RegisterCalls registeredMapEditing(&AddMapEditing);

}

}
