/*
 * Fetches the notices and shows them in a popup. OpenDaily goes through OpenInTurnAsync, which
 * reserves an interruption that AnnouncementInterruptionHandler plays later, while OpenAsync shows
 * them directly and tells the player why if it cannot. Both ways meet in PromptPreloadedAsync,
 * which stores the day that OpenDaily compares with the next time.
 */
#include "Features/Mail/Notices/UIAnnouncementPopupOpener.h"

#include "Base/Time/Calendar.h"
#include "Base/Types/FeatureType.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Texts/EmbeddedTextRepo.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Features/Mail/Notices/AnnouncementImageRepo.h"
#include "Features/Mail/Notices/UIAnnouncementPopupPresenter.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

using Data::AnnouncementTextKeys;

void UIAnnouncementPopupOpener::OpenDaily() {
    if (_featureLock.IsLocked(FeatureType::Notice)) {
        // OpenDaily may be called again while the feature is locked, and the check keeps it to one
        // subscription. On unlocking, the notices open without a look at the last day.
        if (!_unlocked) _unlocked = _featureLock.SubscribeOneShot(FeatureType::Notice, [this] { OpenInTurnAsync(); });
        return;
    }
    // No stored day counts as not yet shown. With 100 stored and 101 today the notices open; with
    // 101 stored they do not.
    const std::optional<int> lastDay = _preferences.LastCheckAnnouncementPopupDate.TryGet();
    if (!lastDay || GameDate(*lastDay) < _calendar.Today()) OpenInTurnAsync();
}

Task<std::optional<UIAnnouncementPopupOpener::Notices>> UIAnnouncementPopupOpener::RequestAsync() {
    NoticeRequestResult answer = co_await NoticeApiWrap::RequestNoticeListAsync();
    if (answer.Success) co_return std::move(answer.Notices);
    _alert.Pop(EmbeddedTextRepo::CorvishError(answer.Code));
    co_return std::nullopt;
}

Task<> UIAnnouncementPopupOpener::OpenInTurnAsync() {
    const std::optional<Notices> notices = co_await RequestAsync();
    // An empty list ends silently, as the player has not asked for notices here.
    if (!notices || notices->empty()) co_return;
    _interruptions.Reserve(InterruptionType::Announcement, std::make_shared<AnnouncementArgument>(*notices));
}

Task<> UIAnnouncementPopupOpener::OpenAsync() {
    if (_featureLock.IsLocked(FeatureType::Notice)) co_return _alert.Pop(AnnouncementTextKeys::NotYet);
    const std::optional<Notices> notices = co_await RequestAsync();
    // RequestAsync has already shown the error, so only the empty list below needs a message.
    if (!notices) co_return;
    if (notices->empty()) co_return _alert.Pop(AnnouncementTextKeys::NoNotices);
    // Not awaited, so the task of OpenAsync can end while the popup is still open. The notices are
    // copied into the parameter, as the local list ends with this method.
    PromptPreloadedAsync(*notices);
}

void UIAnnouncementPopupOpener::PreLoadPictures(const Notices& notices) {
    for (const NoticeContent& notice : notices) {
        if (UIAnnouncementPopupPresenter::Parse(notice.Category) !=
            UIAnnouncementPopupPresenter::NoticeCategory::Events)
            continue;
        // The task is dropped on purpose: a download fills the cache of the repo, where the popup
        // can find the picture later. A failure does not hold up the popup.
        if (!notice.Images.empty()) _images.GetAsync(notice.Images.front());
    }
}

Task<> UIAnnouncementPopupOpener::PromptPreloadedAsync(Notices notices) {
    // Has to come first, since the callback below moves the notices into the popup.
    PreLoadPictures(notices);
    co_await PopupViews::ShowAsync<UIAnnouncementPopupPresenter>(
        _popupOpener, "UIAnnouncementPopup",
        [&notices](UIAnnouncementPopupPresenter& popup) { popup.Load(std::move(notices)); });
    // If showing the popup throws, this is not reached, and OpenDaily will offer the notices
    // again.
    _preferences.LastCheckAnnouncementPopupDate.Set(_calendar.Today().GetValue());
}

void AnnouncementInterruptionHandler::OnReserved(const SharedInterruptionArgument& argument) {
    // PlayAsync reads the notices from here without a check, so an argument of another type is
    // refused already now.
    _notices = std::dynamic_pointer_cast<const AnnouncementArgument>(argument);
    if (!_notices) throw InvalidCastException("The reservation has no notices.");
}

}
