/*
 * Carries the talk between an account page and the game. A page's message is read into a
 * CorvishRequest, and the answer goes back as a script call that names the same request id, with
 * either an error or data filled in. AnswerTokenRequest handles the actions that ask for a sign-in
 * with an outside service, and answers once that sign-in has ended. Text that goes into a script
 * has to pass through EscapeScriptText first.
 */
#include "CorvishSDK/Account/Pages/PageMessages.h"

#include <algorithm>
#include <array>

#include "CorvishSDK/Account/Pages/WebView.h"
#include "CorvishSDK/Account/Reports.h"
#include "CorvishSDK/Account/SignIn/SignIns.h"
#include "CorvishSDK/Core/LoginPlatform.h"
#include "Engine/Core/Text.h"
#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK {

namespace {

// Stands in the script without quotes, as the script's own undefined: for the data of a failure
// and for the error of a success.
constexpr const char* noValue = "undefined";

// For the inside of quotation marks of either kind.
std::string EscapeScriptText(std::string_view text) {
    std::string escaped;
    for (const char character : text) {
        if (character == '\n') {
            escaped += "\\n";
        } else if (character == '\r') {
            escaped += "\\r";
        } else {
            // The backslash needs escaping as well, or a text that ends in one would swallow the
            // closing quotation mark.
            if (character == '\'' || character == '"' || character == '\\') escaped += '\\';
            escaped += character;
        }
    }
    // Scripts know two more characters that end a line.
    return Replace(Replace(escaped, "\u2028", "\\u2028"), "\u2029", "\\u2029");
}

// Builds a script object such as {type:'...', token:'abc'}. Values are escaped, but names go in as
// they are, so they must be valid script names.
std::string ScriptValue(const SignInCredential& credential, LoginPlatform platform) {
    std::vector<std::pair<std::string, std::string>> members = {{"type", std::string(ToCamelCase(platform))}};
    // Steam brings its own set of fields, which take the place of the token.
    if (credential.Steam) {
        const auto fields = credential.Steam->Fields();
        members.insert(members.end(), fields.begin(), fields.end());
    } else {
        members.emplace_back("token", credential.Token);
    }
    if (platform == LoginPlatform::Apple) members.emplace_back("signin_type", credential.SignInType);
    std::vector<std::string> texts;
    for (const auto& [name, value] : members) texts.push_back(name + ":'" + EscapeScriptText(value) + "'");
    return "{" + Join(", ", texts) + "}";
}

struct TokenAction {
    std::string_view Action;
    LoginPlatform Platform;
};

constexpr auto tokenActions = std::to_array<TokenAction>({{"account/google_token", LoginPlatform::Google},
                                                          {"account/gpgs_token", LoginPlatform::GooglePlay},
                                                          {"account/facebook_token", LoginPlatform::Facebook},
                                                          {"account/apple_token", LoginPlatform::Apple},
                                                          {"account/steam_token", LoginPlatform::Steam}});

}

void CorvishRequest::Describe(Record<CorvishRequest>& record) {
    using Self = CorvishRequest;
    record.Fields<&Self::requestId, &Self::action, &Self::payload>();
}

std::optional<CorvishRequest> CorvishRequest::Read(const std::string& message) {
    // A cheap test that spares the parser plain commands such as "close:cancel".
    if (!message.starts_with('{') || !message.ends_with('}')) return std::nullopt;
    try {
        const auto request = Json::Read<CorvishRequest>(message);
        return request.action.empty() ? std::nullopt : std::optional(request);
    } catch (const FormatException&) {
        return std::nullopt;
    }
}

// Error and data become part of the script unchanged, so callers must have quoted and escaped
// them. If the view has closed meanwhile, EvaluateJS drops the answer.
void CallResponseJS(int requestId, const std::string& error, const std::string& data) {
    WebView::EvaluateJS("quintarel.sdk.response(" + std::to_string(requestId) + ", " + error + ", " + data + ");");
}

void AnswerFailure(int requestId, ResponseCode code, const std::string& message) {
    const std::string reason = message.empty() ? std::string(ReasonForHuman(code)) : message;
    const std::string number = std::to_string(static_cast<int>(code));
    Reports::LogError("loginFailure", {{"platform", "corvish"}, {"code", number}, {"reason", reason}});
    CallResponseJS(requestId, "{code: " + number + ", message: \"" + EscapeScriptText(reason) + "\"}", noValue);
}

bool AnswerTokenRequest(const CorvishRequest& request, const std::function<void(LoginPlatform)>& onSignedIn) {
    const auto found = std::ranges::find(tokenActions, request.action, &TokenAction::Action);
    if (found == tokenActions.end()) return false;
    SignIns::SignInAsync(found->Platform)
        .ContinueWith([id = request.requestId, platform = found->Platform, onSignedIn](const auto& ended) {
            const SignInResult result = ended.GetResult();
            if (!IsSuccess(result.Code)) return AnswerFailure(id, result.Code, result.Message);
            // Runs before the page hears of the success, so the game is ready for whatever the
            // page asks next.
            if (onSignedIn) onSignedIn(platform);
            CallResponseJS(id, noValue, ScriptValue(result.Credential, platform));
        });
    // Means that the action was taken on, not that the sign-in succeeded.
    return true;
}

}
