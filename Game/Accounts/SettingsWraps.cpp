/*
 * Carries settings, texts, the login, notices and deep links between the SDK and the game, and
 * turns the SDK's types into the game's own. Where the SDK answers through a callback, the
 * callback fills a completion source and the caller gets its task. Texts and the current language
 * stay in the SDK, so the classes here that read them hold no copy. Links come the other way:
 * DeepLinkListener subscribes when it is built and passes on what the SDK reports.
 */
#include "Game/Accounts/SettingsWraps.h"

#include "Base/Types/DebugLogger.h"
#include "CorvishSDK/Account/Login/LoginManager.h"
#include "CorvishSDK/Account/Pages/Notices.h"
#include "CorvishSDK/Account/Start/Provisioning.h"
#include "CorvishSDK/Core/DeepLinks.h"
#include "CorvishSDK/Core/GameLanguageManager.h"
#include "CorvishSDK/Core/LocalizationManager.h"
#include "CorvishSDK/Core/LoginData.h"

namespace Nimb::Game {

namespace GameLanguageManager = CorvishSDK::GameLanguageManager;
namespace LocalizationManager = CorvishSDK::LocalizationManager;

namespace {

constexpr DebugLogger noticeLogger("NoticeApiWrap");

// Throws a FormatException when a date cannot be read; ReadNotices catches it for each notice. The
// fields have to stand in the order in which the struct declares them.
NoticeContent Convert(const CorvishSDK::NoticeContent& notice) {
    NoticeContent converted{.ID = notice.id,
                            .Category = notice.category,
                            .CategoryName = notice.category_name,
                            .Title = notice.title,
                            .Content = notice.content,
                            .Pinned = notice.pinned,
                            .UserExtra = notice.user_extra,
                            .Images = {},
                            .StartDate = notice.StartDate(),
                            .EndDate = notice.EndDate()};
    for (const CorvishSDK::NoticeImage& image : notice.images) converted.Images.push_back(image.url);
    return converted;
}

// A notice with a faulty date is no reason to hide the others.
NoticeRequestResult ReadNotices(CorvishSDK::ResponseCode code, const std::vector<CorvishSDK::NoticeContent>& notices) {
    // Success depends on the code alone. If the second of three notices has a faulty date, the
    // result is still a success and holds two.
    NoticeRequestResult result{.Success = IsSuccess(code), .Code = CorvishSDK::NameOf(code), .Notices = {}};
    if (!result.Success) noticeLogger.Error(ReasonForHuman(code));
    for (const CorvishSDK::NoticeContent& notice : notices) {
        try {
            result.Notices.push_back(Convert(notice));
        } catch (const FormatException&) {
            noticeLogger.Exception(std::current_exception());
        }
    }
    return result;
}

}

namespace CorvishSettingsWrap {

Task<bool> UpdateSettingsAsync() {
    CompletionSource<bool> updated;
    // The callback owns a copy of the completion source, because the local one ends when this
    // function returns, which may be before the answer. It is mutable since a captured copy is
    // otherwise const.
    CorvishSDK::LoginManager::UpdateSettings(
        [updated](CorvishSDK::ResponseCode code) mutable { updated.TrySetResult(IsSuccess(code)); });
    return updated.GetTask();
}
bool IsInReview() { return CorvishSDK::ProvisioningResult::Last().IsInReview; }

// Both count their languages alike.
NimbLanguage CurrentLanguage() { return static_cast<NimbLanguage>(GameLanguageManager::CurrentLanguage()); }
// A language that is added or moved in one enumeration needs the same number in the other, as the
// cast checks nothing.
void SetCurrentLanguage(NimbLanguage language) {
    GameLanguageManager::SetCurrentLanguage(static_cast<CorvishSDK::GameLanguage>(language));
}

}

NimbLanguage CorvishLocalization::FallbackLanguage() const {
    return static_cast<NimbLanguage>(GameLanguageManager::FallbackLanguage());
}
std::string CorvishLocalization::GetLocalizedValue(const TextKey& key) const {
    return LocalizationManager::GetLocalizedValue(std::string(key.Text()));
}

CorvishTextProvider::CorvishTextProvider(const std::filesystem::path& folder) {
    // The folder is set for the SDK as a whole, so CorvishLocalization reads from the same tables.
    LocalizationManager::SetPatchResource({folder});
}
std::optional<std::string> CorvishTextProvider::TryGet(const TextKey& key) const {
    return LocalizationManager::GetLocalizedValue(std::string(key.Text()));
}
void CorvishTextProvider::Clear() { LocalizationManager::LoadLanguage(GameLanguageManager::CurrentLanguage(), true); }

std::string CorvishLoginState::Mid() const { return CorvishSDK::LoginData::Session().Member().mid; }

Task<NoticeRequestResult> NoticeApiWrap::RequestNoticeListAsync() {
    constexpr int firstPage = 1;
    constexpr int pageSize = 10;
    CompletionSource<NoticeRequestResult> received;
    CorvishSDK::NoticeApi::Notice(
        [received](CorvishSDK::ResponseCode code, const CorvishSDK::NoticeCollection& collection) mutable {
            // The notices are converted during the callback, so the result does not refer to the
            // SDK's collection.
            received.TrySetResult(ReadNotices(code, collection.notices));
        },
        firstPage, pageSize);
    return received.GetTask();
}

// The observable is declared before the subscription, so it exists before a link can arrive and
// outlives the subscription.
DeepLinkListener::DeepLinkListener()
    : _opened(CorvishSDK::OneLinkHandler::OnDeepLinking().Subscribe([this](const CorvishSDK::DeepLinkParameters& link) {
          _deepLinkParameters.SetAndNotify(DeepLinkParam{link.deep_link_action, link.deep_link_value});
      })) {}

}
