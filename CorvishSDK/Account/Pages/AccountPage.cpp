#include "CorvishSDK/Account/Pages/AccountPage.h"

#include "CorvishSDK/Account/Login/LoginDispatch.h"
#include "CorvishSDK/Account/Login/LoginRecords.h"
#include "CorvishSDK/Account/Pages/PagePayload.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::CorvishSDK {

AccountPage& AccountPage::Current() { return State<AccountPage>(); }

bool AccountPage::Open(std::string address, OpenMode mode, LoginPlatform platform,
                       std::function<void(const CorvishRequest&)> handle, std::function<void(ClosedBy)> onClose) {
    if (WebView::IsOpen()) return false;
    AccountPage& page = Current();
    page.Platform = platform;
    page.OpenedAt = Time::RealNow();
    page.AfterClose = nullptr;
    return WebView::Open({.UrlOrHtml = std::move(address),
                          .UIMode = UIMode::CorvishLogin,
                          .Mode = mode,
                          .OnJS =
                              [handle = std::move(handle)](const std::string& message) {
                                  if (const auto request = CorvishRequest::Read(message)) handle(*request);
                              },
                          .OnClose =
                              [onClose = std::move(onClose)](ClosedBy closedBy) {
                                  onClose(closedBy);
                                  Current().End();
                              }});
}

float AccountPage::ScreenTime() const { return static_cast<float>(Time::RealNow() - OpenedAt); }

void AccountPage::AskWhichAccount(const CorvishRequest& request, const OnLoginResponse& callback) {
    auto response = ReadPayload<LoginResponse>(request);
    if (!response) {
        return LoginDispatch::HandleFailure(callback, LoginPlatform::Corvish, ResponseCode::ResponseIsEmpty);
    }
    ConflictRequestId = request.requestId;
    LoginData::ConflictSession().SetConflict(response->duplicate_game.mid, response->duplicate_token);
    response->code = ResponseCode::AccountConflict;
    LoginDispatch::Handle(callback, LoginPlatform::Corvish, *response);
}

void AccountPage::End() {
    Platform = LoginPlatform::None;
    Trace.Clear();
    if (const auto afterClose = std::exchange(AfterClose, nullptr)) afterClose();
}

}
