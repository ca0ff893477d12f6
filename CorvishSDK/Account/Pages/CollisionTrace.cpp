#include "CorvishSDK/Account/Pages/CollisionTrace.h"

#include "CorvishSDK/Account/Login/LoginRecords.h"
#include "CorvishSDK/Account/Pages/PageMessages.h"
#include "CorvishSDK/Account/Reports.h"

namespace Nimb::CorvishSDK {

void CollisionTrace::Handle(const CorvishRequest& request) {
    const auto contains = [&](std::string_view text) { return request.action.find(text) != std::string::npos; };
    if (contains("trace/enter") || contains("trace/cancel")) {
        _enteredAccountCollisionPage = contains("trace/enter");
        Reports::Track(_enteredAccountCollisionPage ? "corvishAccountCollision" : "corvishAccountCollisionCancel");
        CallResponseJS(request.requestId, "undefined", "{}");
    } else if (contains("trace/email/login/enter")) {
        Reports::Track("corvishEmailLoginEnter");
        _enteredEmailLoginEnter = true;
    } else if (contains("trace/email/join/enter")) {
        Reports::Track("corvishEmailJoinEnter");
    }
}

void CollisionTrace::HandleLogin(const LoginResponse& response) {
    HandleLinked();
    if (!response.success()) return;
    const LinkStatus& link = response.link_status;
    const bool hasSignIn = link.apple || link.facebook || link.google || link.gpgs || link.steam;
    if (response.is_join && !hasSignIn) {
        Reports::Track(response.member.mid, "corvishEmailJoinSucceeded", {});
    } else if (!response.is_join && std::exchange(_enteredEmailLoginEnter, false)) {
        Reports::Track(response.member.mid, "corvishEmailLoginSucceeded", {});
    }
}

void CollisionTrace::HandleLinked() {
    if (std::exchange(_enteredAccountCollisionPage, false)) Reports::Track("corvishAccountCollisionSucceeded");
}

void CollisionTrace::HandleCancelled() {
    if (std::exchange(_enteredAccountCollisionPage, false)) Reports::Track("corvishRegisterCancel");
}

}
