/*
 * Answers the calls about how players appear to others: short user entries, profiles, pictures,
 * creator licenses and interaction counts. Most functions look up a player by id and copy from
 * that save into the answer, and only TakePicture changes a picture, always one of the caller's
 * own. Lists of users and profiles keep a place for players who cannot be found, while the name
 * search and the picture list simply stay empty for them.
 */
#include "Server/Players/Profiles.h"

#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Core/Text.h"
#include "Engine/Rendering/ImageCodecs.h"
#include "Server/Actions/Actions.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Fame.h"
#include "Server/Players/PlayerStore.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

// Two times 2^20, which is 2097152 bytes. A picture of exactly this size still passes.
constexpr std::size_t largestPicture = 2 << 20;

// Each list has one entry for each player who was asked for, in the same order. Those who are gone have nothing but
// their ids: what they have made is still there.
void ListUsers(Caller& caller, const ProtoGetUserInfoListReq& request, ProtoGetUserInfoListRes& answer) {
    for (const std::string& mid : Bounded(request.midlist())) {
        auto player = caller.Players.Find(mid);
        if (!player) {
            auto gone = std::make_shared<Saves::Player>();
            gone->mutable_world()->mutable_simpleuserinfo()->set_mid(mid);
            gone->mutable_mypo()->set_mid(mid);
            player = std::move(gone);
        }
        // Each kind fills its own list: players a and b with the kinds SimpleUser and Mypo give
        // two lists, both in the order a, b. This holds as long as a request names each kind once.
        // Kinds that are not handled here add nothing.
        for (const int kind : Bounded(request.reqkindlist())) {
            if (kind == SimpleUser) *answer.add_simpleuserlist() = player->world().simpleuserinfo();
            if (kind == Mypo) *answer.add_usermypolist() = player->mypo();
            if (kind == HomeAddress) {
                answer.add_homeaddresslist()->set_villageid(player->world().villagedetailinfo().base().id());
            }
        }
    }
}

// Clients count on one profile for each player, even for one who is gone.
template <class Profile, class Profiles>
void AddProfiles(Caller& caller, const ProtoGetProfileInfoListByTypeReq& request, Profiles& profiles) {
    for (const std::string& mid : Bounded(request.targetmidlist())) {
        Profile& profile = *profiles.add_profilelist();
        // Set before the lookup, so that the entry of a player who is gone still says whose it is.
        // For a player who is found, the whole entry is replaced.
        profile.set_mid(mid);
        if (const auto player = caller.Players.Find(mid)) profile = ProfileOf<Profile>(caller, *player);
    }
}

void ListProfiles(Caller& caller, const ProtoGetProfileInfoListByTypeReq& request,
                  ProtoGetProfileInfoListByTypeRes& answer) {
    // Each type has its own field in the answer, so just one of them is filled. Type A ends in the
    // refusal, as ShowProfile handles it for one player at a time.
    switch (request.profiletype()) {
        case B: return AddProfiles<ProtoProfileTypeB>(caller, request, *answer.mutable_typeb());
        case C: return AddProfiles<ProtoProfileTypeC>(caller, request, *answer.mutable_typec());
        case D: return AddProfiles<ProtoProfileTypeD>(caller, request, *answer.mutable_typed());
        default: throw Refusal();
    }
}

void ShowProfile(Caller& caller, const ProtoGetProfileInfoByTypeReq& request, ProtoGetProfileInfoByTypeRes& answer) {
    if (request.profiletype() != A) throw Refusal();
    const auto player = Fame::Player(caller, request.targetmid());
    *answer.mutable_typea() = ProfileOf<ProtoProfileTypeA>(caller, *player);
    // Pictures are kept in a map without a fixed order, so each address is sent together with its
    // slot.
    for (const auto& [slot, name] : player->pictures()) {
        auto& picture = *answer.mutable_typea()->add_representativeimageurls();
        picture.set_slotid(slot);
        picture.set_url(PictureOf(caller, *player, slot));
    }
}

// By name and tag, as profiles show them: "Ann#1001".
void Search(Caller& caller, const std::string& text, ProtoSearchUserInSocialPanelRes& answer) {
    // The last sign separates the tag, so a name may contain the sign itself: "A#b#12" gives the
    // name "A#b" and the tag 12.
    const std::size_t sign = text.rfind('#');
    if (sign == std::string::npos) return;
    // A tag that is not a number is looked up as 0 instead of being refused.
    const auto player = caller.Players.FindByName(text.substr(0, sign), ParseInt(text.substr(sign + 1)).value_or(0));
    if (player) *answer.add_userinfos() = Fame::UserInfo(*player);
}

void ListPictures(Caller& caller, const ProtoGetRepresentativeImageUrlReq& request,
                  ProtoGetRepresentativeImageUrlRes& answer) {
    const auto player = caller.Players.Find(request.mid());
    if (!player) return;
    for (const int slot : Bounded(request.slotids())) {
        const std::string address = PictureOf(caller, *player, slot);
        // Slots without a picture are left out, so clients have to go by the slot id and not by
        // the position.
        if (address.empty()) continue;
        auto& picture = *answer.add_representativeimageurls();
        picture.set_slotid(slot);
        picture.set_url(address);
    }
}

// Others download it, so it has to be one.
void CheckPicture(const std::string& bytes, Vector2Int size) {
    // The tests go from cheap to costly: the length first, then the dimensions, and the full
    // decoding only for what has passed both.
    if (bytes.size() > largestPicture) throw Refusal();
    // This only views the bytes and does not copy them, so it is valid no longer than the string.
    const std::span file(reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size());
    // The dimensions have to match the setting exactly. A smaller picture is refused just as a
    // larger one is.
    if (ReadImageSize(file) != std::pair(size.x, size.y)) throw Refusal();
    // Throws for a file that is damaged, or no JPEG.
    DecodeJpeg(file);
}

void TakePicture(Caller& caller, const ProtoChangeRepresentativeImageReq& request,
                 ProtoChangeRepresentativeImageRes& answer) {
    const auto& settings = caller.Rules.Get<Data::GeneralSettings>();
    // With three slots, 0 to 2 are allowed. This has to come before the map is indexed below,
    // which would add an entry for any number.
    if (request.slotid() < 0 || request.slotid() >= settings.RepresentativeImageSlotCount) throw Refusal();
    // Checked before anything is stored, so a refused picture leaves the old one in place.
    CheckPicture(request.imagebytes(), settings.RepresentativeImageDefaultResolution);
    // A slot that was never used gets an empty name here, which is then passed on as the one to
    // replace. As this is a reference into the save, the assignment below stores the new name.
    std::string& name = (*caller.Player.mutable_pictures())[request.slotid()];
    name = caller.Players.ReplacePicture(name, request.imagebytes());
    answer.set_url(PictureOf(caller, caller.Player, request.slotid()));
    // Counted last, so that only pictures that were really taken count.
    Deeds::Count(caller, PlayEventType::RegisterRepImage);
}

void AddProfiles(CallTable& calls) {
    calls.On(Rpcs::GetUserInfoList, ListUsers);
    calls.On(Rpcs::GetProfileInfoByType, ShowProfile);
    calls.On(Rpcs::GetProfileInfoListByType, ListProfiles);
    calls.On(Rpcs::GetRepresentativeImageUrl, ListPictures);
    calls.On(Rpcs::ChangeRepresentativeImage, TakePicture);
    calls.On(Rpcs::SearchUserInSocialPanel, [](Caller& caller, const auto& request, auto& answer) {
        Search(caller, request.usernamewithserialtag(), answer);
    });
    calls.On(Rpcs::GetCreatorLicenseInfo, [](Caller& caller, const auto& request, auto& answer) {
        answer = Fame::LicenseOf(caller, *Fame::Player(caller, request.targetmid()));
    });
    calls.On(Rpcs::GetUserTotalInteractionCounts, [](Caller& caller, const auto& request, auto& answer) {
        const auto player = Fame::Player(caller, request.mid());
        answer.set_totalsegmentlikecount(player->fame().totalsegmentlikecount());
        // The save knows this number as sold, the answer as bought.
        answer.set_totalblueprintbuycount(player->fame().totalblueprintsellcount());
    });
}

// The template above has the same name. The one that takes a CallTable is meant here.
const RegisterCalls registeredProfiles(&AddProfiles);

}

}
