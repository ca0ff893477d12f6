/*
 * Builds a profile model by filling it from several requests. The overload that takes a Mid gets
 * the user record first and hands it to the other one, which stores the record before anything
 * loads, because each loader reads the Mid from the model. Images, summary and ties load together,
 * and the licence follows for creators alone.
 */
#include "Game/Travel/Profiles/UserProfileModelFactory.h"

#include "Engine/Tasks/Await.h"
#include "Game/Openers/Players.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Transactions/Commands/SocialCommands.h"
#include "Model/Transactions/Transactor.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Game {

using Age = Network::ISimpleUserRecordRepo::Age;

Task<UserProfileModelPointer> UserProfileModelFactory::CreateModelAsync(Mid mid) {
    // The player's own record may be of any age, while another player's is asked for as just
    // fetched.
    const UserInfoRecord record = co_await _users.GetAsync(mid, mid == _user.Mid ? Age::Any : Age::JustFetched);
    co_return co_await CreateModelAsync(record);
}

Task<UserProfileModelPointer> UserProfileModelFactory::CreateModelAsync(UserInfoRecord record) {
    const UserProfileModelPointer model = MakeOwned<UIUserProfilePopupModel>();
    model->IsMyProfile = record.Mid() == _user.Mid;
    model->UserInfoRecord.Set(record);
    std::vector<Task<>> loading{LoadImagesAsync(model), LoadSummaryAsync(model)};
    // One's own profile has no ties to load, so its three flags keep their initial values.
    if (!model->IsMyProfile) loading.push_back(LoadTiesAsync(model));
    co_await WhenAll(std::move(loading));
    if (record.User.HasCreatorLicense()) co_await LoadLicenseAsync(model);
    co_return model;
}

Task<> UserProfileModelFactory::LoadTiesAsync(UserProfileModelPointer model) {
    // All three calls are made before the first await, so that none is held back by the answer to
    // another.
    const auto liked = _socialApi.CheckLikedVillageAsync(model->Mid());
    const auto followed = _socialApi.CheckSendFollowAsync(model->Mid());
    const auto visited = _socialApi.CheckVisitedHomeAsync(model->Mid());
    model->IsLikingUser.Set((co_await liked)->isliked());
    model->IsFollowingUser.Set((co_await followed)->isfollowingtheuser());
    model->IsVisitedUser.Set((co_await visited)->isvisited());
}

Task<> UserProfileModelFactory::LoadImagesAsync(UserProfileModelPointer model) {
    if (!_images) co_return;
    model->SetImages(co_await _images->GetUserRepresentativeImageUrlAsync(model->Mid()));
}

Task<> UserProfileModelFactory::LoadSummaryAsync(UserProfileModelPointer model) {
    // All that show this player hear of it.
    const auto [summary, commits] =
        co_await CommitAsync(_transactor, _socialApi.GetSocialLogSummaryAsync(model->Mid()));
    // The command's constructor turns the protocol answer into a SocialLogSummary, so the
    // conversion is not written twice.
    model->SetSummary(SocialLogSummaryCommand(model->Mid(), *summary.Response).SocialLogSummary);
}

Task<> UserProfileModelFactory::LoadLicenseAsync(UserProfileModelPointer model) {
    model->CreatorBlueprintSummaryRecord.emplace(*co_await _creatorApi.GetCreatorLicenseInfoAsync(model->Mid()));
}

}
