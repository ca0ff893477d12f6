/*
 * Gets the maker's notices in two ways: as records over the REST API, or as a web page in the
 * shared WebView. For the records, Notice fills a request and RequestAsync turns the answer into a
 * NoticeCollection for the callback. For the page, AutoOpen and Open both lead to OpenBoard, and
 * the Opener they pass ends up in the report about the loaded board. AutoOpen first asks
 * IsNoticeAvailable, which compares a time stored on the device with now.
 */
#include "CorvishSDK/Account/Pages/Notices.h"

#include "CorvishSDK/Account/Pages/PageParameters.h"
#include "CorvishSDK/Account/Pages/WebView.h"
#include "CorvishSDK/Account/Reports.h"
#include "CorvishSDK/Account/Rest/APIRequest.h"
#include "CorvishSDK/Core/DevicePrefsObfuscate.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/NativeDeviceInfo.h"
#include "CorvishSDK/Core/QuintarelConfig.h"
#include "Engine/Core/Text.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::CorvishSDK {

void NoticeImage::Describe(Record<NoticeImage>& record) {
    using Self = NoticeImage;
    record.Fields<&Self::promotion_id, &Self::type, &Self::url>();
}

void NoticeContent::Describe(Record<NoticeContent>& record) {
    using Self = NoticeContent;
    record.Fields<&Self::id, &Self::category, &Self::category_name, &Self::title, &Self::content, &Self::pinned,
                  &Self::user_extra, &Self::start_dt, &Self::end_dt, &Self::images>();
}

DateTime NoticeContent::StartDate() const { return start_dt.empty() ? DateTime() : DateTime::Parse(start_dt); }
DateTime NoticeContent::EndDate() const { return end_dt.empty() ? DateTime() : DateTime::Parse(end_dt); }

namespace NoticeApi {

namespace {

// The defaults read the member and the app version at the moment a request is made, so make a
// fresh one for each call instead of keeping one across a login.
struct NoticeRequest {
    std::string mid = LoginData::Session().Member().mid;
    int page = 0, page_size = 0;
    std::string device_type = DevicePlatform::String;
    std::string version = ApplicationInfo::Version();
    std::vector<std::string> categories, types;

    static void Describe(Record<NoticeRequest>& record) {
        using Self = NoticeRequest;
        record.Fields<&Self::mid, &Self::page, &Self::page_size, &Self::device_type, &Self::version, &Self::categories,
                      &Self::types>();
    }
};

struct NoticeResponse : BaseResponse {
    int page_size = 0, page = 0, total = 0, max_page = 0;
    std::vector<NoticeContent> notices;

    static void Describe(Record<NoticeResponse>& record) {
        using Self = NoticeResponse;
        // The base brings the code and what success() judges, so its fields have to be read along
        // with these.
        record.Extends<BaseResponse>();
        record.Fields<&Self::page_size, &Self::page, &Self::total, &Self::max_page, &Self::notices>();
    }
};

// Takes both arguments by value, because Notice may have returned before the answer comes and
// references to its locals would then dangle.
Task<> RequestAsync(NoticeRequest request, NoticeApiCallback received) {
    auto response = co_await APIRequest::RunAsync<NoticeResponse>("/notice", request);
    if (!response.success()) co_return received(response.code, {});
    received(response.code, {.pageSize = response.page_size,
                             .page = response.page,
                             .total = response.total,
                             .maxPage = response.max_page,
                             .notices = std::move(response.notices)});
}

}

void Notice(NoticeApiCallback received, int page, int pageSize, std::vector<std::string> categories,
            std::vector<std::string> types) {
    NoticeRequest request;
    request.page = page;
    request.page_size = pageSize;
    request.categories = std::move(categories);
    request.types = std::move(types);
    RequestAsync(std::move(request), std::move(received));
}

}

namespace NoticeBoard {

namespace {

// Until when the player wants rest, in counts of 100 nanoseconds since 1601.
const DevicePrefsObfuscateValue::String dontShowUntil("pref_key_quintarel_sdk_notice_dont_show");

// Adds the 11,644,473,600,000 milliseconds between 1601 and 1970, then counts 10,000 steps of 100
// nanoseconds for each millisecond. The start of 1970 thus gives 116,444,736,000,000,000.
std::int64_t FileTimeNow() { return (DateTime::UtcNow().Milliseconds() + 11'644'473'600'000) * 10'000; }

enum class Opener { Game, Player };

void OpenBoard(Opener opener, std::function<void()> closed) {
    const std::string url = WebView::GetUrlWithParams(OpenMode::Notice, PageParameters::ForNotices());
    const double start = Time::RealNow();
    const bool isOpen = WebView::Open(
        {.UrlOrHtml = url,
         .Mode = OpenMode::Notice,
         .OnLoaded =
             [=](const std::string&) {
                 // Not before there is something to see.
                 WebView::SetVisibility(true);
                 const auto seconds = static_cast<float>(Time::RealNow() - start);
                 Reports::Track("noticeBoardOpened",
                                {{"url", url}, {"pageLoadTime", seconds}, {"autoOpen", opener == Opener::Game}});
             },
         .OnClose =
             [closed](ClosedBy) {
                 if (closed) closed();
             },
         .IsVisible = false});
    // An open that is refused, for instance because another page is showing, never gets to
    // OnClose. The caller is told here instead, or it would wait for an end that doesn't come.
    if (!isOpen && closed) closed();
}

}

void AutoOpen(std::function<void()> closed) {
    if (IsNoticeAvailable()) OpenBoard(Opener::Game, std::move(closed));
}
void Open(std::function<void()> closed) { OpenBoard(Opener::Player, std::move(closed)); }
// A missing or unreadable value counts as 0, which lies far in the past, so the board may then be
// shown.
bool IsNoticeAvailable() { return ParseLong(dontShowUntil.GetOrDefault("0")).value_or(0) < FileTimeNow(); }
// Closes whatever page the shared view holds, not just the board, and its owner hears that the
// player did it.
void Close() { WebView::Close(ClosedBy::Player); }

}

}
