/*
 * Plays the part of a new player by sending the requests that the game would send, after asking
 * the game's own rules where they decide. The services are reached through the container that
 * EnterAgain fetched, and Do applies the answers to the records, which the next step reads.
 * Whatever takes time or money goes through WaitForRobots and Earn before the request that depends
 * on it. What a request does not bring along, such as unlocked features, is asked for separately
 * afterwards.
 */
#include "Server/Tests/Beginner.h"

#include "Base/Records/PlayCondition.h"
#include "Base/Records/VillageLayout.h"
#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Pipos/MypoTables.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Rendering/Image.h"
#include "Game/Quests/Features/ManagedFeatureUnlockService.h"
#include "Game/Quests/QuestProgressModel.h"
#include "Game/Quests/QuestSystem.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Network/Player/CityTourApi.h"
#include "Network/Player/MailApi.h"
#include "Network/Player/MypoApi.h"
#include "Network/Player/RepresentativeImageApi.h"
#include "Network/Player/UserApi.h"
#include "Network/World/BuildingManagementApi.h"
#include "Network/World/HomeApi.h"
#include "Network/World/MultiPlayApi.h"
#include "Network/World/ShopProductionApi.h"
#include "Network/World/SiteApis.h"
#include "Services/CommunityService.pb.h"
#include "Services/UserService.pb.h"
#include "Services/WorldService.pb.h"

namespace Nimb::Server {

using namespace Network;
using namespace Nimb::Game;

// The container is not owned here and is replaced with each entry, so services must not be kept
// across this call. The features for the current level are unlocked at once, as later steps may
// depend on them.
void Beginner::EnterAgain() {
    _game = &_enter();
    Game::Await(Ask<ManagedFeatureUnlockService>().UnlockFeaturesForLevel(Records().User.Level));
}

const QuestProgressModel* Beginner::Quest() const { return Ask<QuestSystem>().TryGetProgressModelEvenIfNotActivated(); }

// Needs a current quest, as Quest() is used without asking for null.
void Beginner::PassQuest() {
    // The same request at the same time would count as a repeated one.
    _wait(Seconds(1));
    // A quest whose goal is not met is completed as a skipped one.
    const auto completion = Quest()->IsFulfilled() ? QuestCompletion::Fulfilled : QuestCompletion::Skippable;
    Game::Await(Ask<QuestSystem>().CompleteQuestAsync(Quest()->QuestKey, completion));
    Game::Await(Ask<ManagedFeatureUnlockService>().UnlockFeaturesForCompletedQuestsAsync());
}

bool Beginner::Has(const char* feature) const {
    return Records().ManagedFeatureRecord.IsUnlocked(ManagedFeatureKey(feature));
}

// Takes the appearance from the first row of the presets.
void Beginner::Dress() { Do(&IMypoApi::UpdateMypoAppearanceAsync, Ask<Data::MypoPresetTable>()[0].Appearance); }

void Beginner::FinishHome() {
    Do(&IHomeApi::InitHomeAsync);
    PlayTutorial(*Village().SegmentRecordSet.Home);
}

void Beginner::RaiseHome() {
    // Lets the game's own checker decide whether the home may be raised, so that the request is
    // not sent when a player could not send it.
    PlayCondition condition;
    condition.SetUp(PlayEventType::HomeLevelUpConditionSatisfied, "", "", PlayConditionOperator::Equal, "1");
    if (!Ask<IAccountConditionChecker>().IsFulfilled(condition)) {
        throw InvalidOperationException("The home lacks something.");
    }
    const SegmentGuid home = Village().SegmentRecordSet.Home->Guid;
    // One above the user's current level, for example 2 for a player at level 1. The finish and
    // the unlocking both use it, so it is fixed before the records change.
    const Level next(Records().User.Level.GetValue() + 1);
    Do(&IUserApi::StartWorkPlayerHomeLevelUpAsync, home);
    WaitForRobots();
    Do(&IUserApi::FinishWorkPlayerHomeLevelUpAsync, next, IUserApi::HomeLook::Unchanged, home, {});
    Game::Await(Ask<ManagedFeatureUnlockService>().UnlockFeaturesForLevel(next));
}

// Sites are won whole, so the land may end up larger than asked for. Land that is already large
// enough costs no request.
void Beginner::Restore(std::size_t chunks) {
    while (OwnLand().size() < chunks) {
        const VillageSiteIndex site = FindWildSite();
        // What stands there is collected first.
        while (!Village().SiteCleanRecordSet.IsOwnedSite(site)) {
            Do(&ISiteCleanApi::StartWorkResourceSiteAsync, site);
            WaitForRobots();
            Do(&ISiteCleanApi::FinishWorkResourceSiteAsync, site);
        }
    }
}

const std::unordered_set<CChunk2>& Beginner::OwnLand() const {
    return Village().SiteCleanRecordSet.GetOwnedChunks(Ask<VillageLayout>());
}

// Takes the first site that touches the player's land and whose group is unlocked; neighbours in
// locked groups are passed over.
VillageSiteIndex Beginner::FindWildSite() const {
    const auto& layout = Ask<VillageLayout>();
    for (const VillageSiteIndex site : Village().SiteCleanRecordSet.GetAdjacentSites(layout)) {
        if (Village().SiteGroupUnlockRecord.IsUnlocked(layout[site].GroupIndex)) return site;
    }
    throw InvalidOperationException("All open land is restored.");
}

void Beginner::Employ(int pipo) {
    const auto& pipos = Records().PerkPipoRecordSet;
    // The last shop in the list is taken as the newest, and the pipo goes into its slot 0.
    const SegmentGuid shop = Village().SegmentRecordSet.Shops().back()->Guid;
    Do(&IShopProductionApi::PlacePipoInSegmentSlotAsync, shop, pipos[PerkKey(pipo)].Guid, 0);
}

void Beginner::CollectFromShops() {
    // The one wait serves all shops, which are then collected from one by one.
    _wait(Seconds::_1Minute);
    for (const auto& shop : Village().SegmentRecordSet.Shops()) {
        Do(&IShopProductionApi::CollectProfitFromShopSegmentAsync, shop->Guid);
    }
}

void Beginner::CollectFromFountain() {
    // The supply comes once per period, so the wait takes its length from the settings.
    _wait(Ask<Data::GeneralSettings>().BlockPieceSupplyPeriodSec);
    Do(&IBuildingManagementApi::CollectResidenceAsync);
}

void Beginner::OpenAllBoxes() {
    const auto list = Do(&ICityTourApi::GetCityTourRecommendListAsync, false);
    const std::string& host = list.TryGetResponse()->citytourinfolist(0).userinfo().simpleuser().mid();
    const auto tour = Do(&ICityTourApi::StartCityTourAsync, Mid(host), 12).Response;
    // The tour's answer tells how many presents each tier has. With 2 silver, 1 gold and no
    // platinum, three requests are sent, in that order, and platinum is passed over.
    for (const auto& [tier, count] : {std::pair(CityTourRewardTier::Silver, tour->totalsilvercount()),
                                      std::pair(CityTourRewardTier::Gold, tour->totalgoldcount()),
                                      std::pair(CityTourRewardTier::Platinum, tour->totalplatinumcount())}) {
        for (int i = 0; i < count; ++i) {
            Do(&ICityTourApi::ReceiveCityTourRewardAsync, tier);
            // The same request at the same time would count as a repeated one.
            _wait(Seconds(1));
        }
    }
}

void Beginner::TakePicture() {
    const Vector2Int size = Ask<Data::GeneralSettings>().RepresentativeImageDefaultResolution;
    // A blank picture in the resolution that the settings name, as a JPEG of quality 90.
    const std::vector<std::uint8_t> file = EncodeJpeg(Image(size.x, size.y), 90);
    Game::Await(Ask<IRepresentativeImageApi>().ChangeRepresentativeImageAsync(
        RepresentativeImageSlotType::Representative, {file.begin(), file.end()}));
    // The request is only awaited, which changes no records. The count of registered pictures is
    // therefore committed here as a transaction of its own.
    const auto count = std::make_shared<Model::IncreaseCollectingDetailCommand>(PlayEventType::RegisterRepImage);
    Model::TransactorUtils::Commit(Ask<Model::Transactor>(),
                                   Model::Transaction(Model::TransactionType::RegisterRepImage, {count}));
}

void Beginner::PlayInARoom() {
    auto& rooms = Ask<IMultiPlayApi>();
    const auto maps = Game::Await(rooms.GetMultiModeRecommendPlayMapListAsync());
    const PlayMapGuid map = PlayMapGuid::Parse(maps->playmapguidlist(0));
    const auto made = Game::Await(rooms.CreateMultiModePlayRoomAsync("Local", map, "Friends", 4));
    const PlayRoomGuid room = PlayRoomGuid::Parse(made.TryGetResponse()->playroominfo().playroomguid());
    // A new room is not ready at once. The status is asked for again after each frame until it is,
    // and only then can the room be joined.
    const auto isReady = [&] {
        const auto now = Game::Await(rooms.GetMultiModePlayRoomStatusAsync(room, 0)).TryGetResponse();
        return now->roomstatus() == Protocol::MultiModePlayRoomStatusReady;
    };
    while (!isReady()) FrameLoop::Run(0.02f);
    Do(&IMultiPlayApi::JoinMultiModePlayRoomAsync, room);
    Game::Await(rooms.LeaveMultiModePlayRoomAsync());
}

void Beginner::WaitForRobots() {
    for (const CleanRobotRecord& robot : Records().CleanRobotRecordSet) {
        // The remaining time is worked out anew for each robot, because the waits before it have
        // moved the clock: with 30 and 50 seconds left, it waits 30 and then 20.
        if (robot.IsWork()) _wait((robot.CompleteTime() - ClockUtils::Now(Ask<IClock>())).FloorToSeconds());
    }
}

void Beginner::Earn(BlockPiece price) {
    // Reads the wallet at each call, so it sees what mails and shops have brought in between.
    const auto isPoor = [&] { return Records().Wallet.BlockPiece.Total() < price; };
    if (isPoor()) TakeMails();
    for (int i = 0; isPoor(); ++i) {
        // Reached only while money is still lacking: after 100 rounds, i from 0 to 99, of a minute
        // each, it gives up instead of looping on.
        if (i == 100) throw InvalidOperationException("Nobody waits so long.");
        CollectFromShops();
    }
}

void Beginner::TakeMails() {
    const auto list = Game::Await(Ask<IMailApi>().GetMailListAsync());
    std::vector<MailGuid> all;
    for (const auto& mail : list->mails()) all.emplace_back(mail.mailguid());
    // With no mail there is nothing to receive, and no request is sent.
    if (!all.empty()) Do(&IMailApi::ReceiveMailItemsAsync, all, {});
}

}
