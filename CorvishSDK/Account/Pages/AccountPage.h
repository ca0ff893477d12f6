#pragma once

#include "CorvishSDK/Account/Pages/CollisionTrace.h"
#include "CorvishSDK/Account/Pages/PageMessages.h"
#include "CorvishSDK/Account/Pages/WebView.h"
#include "CorvishSDK/Core/LoginPlatform.h"

namespace Nimb::CorvishSDK {

// The account page that is open, from its opening to its end.
struct AccountPage {
    // Of the sign-in that the page is about.
    LoginPlatform Platform = LoginPlatform::None;
    double OpenedAt = 0;
    // A login that the player is told of when the page has closed.
    std::function<void()> AfterClose;
    CollisionTrace Trace;
    // The question which of two accounts to keep waits for an answer by this number. It outlasts the page.
    int ConflictRequestId = 0;

    static AccountPage& Current();
    // Answers false when another page is open.
    static bool Open(std::string address, OpenMode mode, LoginPlatform platform,
                     std::function<void(const CorvishRequest&)> handle, std::function<void(ClosedBy)> onClose);
    float ScreenTime() const;
    // Notes the other account of a conflict and tells the caller.
    void AskWhichAccount(const CorvishRequest& request, const OnLoginResponse& callback);
    void End();
};

}
