/*
 * Signs a player in with Apple or Steam by opening a web page through a native plugin and waiting
 * for its answer. LoginAsync first calls Begin, which makes sure that a receiver object stands in
 * the scene, ends any older wait and starts a new task; only then is the page opened. The answer
 * reaches PageReceiver, which lets the page's struct turn it into a SignInResult and ends the task
 * with that. The struct lives in State with the waiting task and the last credential, so the
 * receiver, Credential and Logout share one copy.
 */
#include "CorvishSDK/Account/SignIn/Providers.h"
#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/QuintarelConfig.h"
#include "CorvishSDK/Core/ServerEndPoint.h"
#include "CorvishSDK/Core/State.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK {

namespace {

// PageReceiver and Begin work with any struct that has a ReceiverName, ReadAnswer, ReadCancel and
// Pending, as this one and SteamPage do.
struct ApplePage {
    static constexpr const char* ReceiverName = "[CorvishSDK]AppleSignIn";

    SignInResult ReadAnswer(const std::string& token) {
        // An empty token counts as a cancel and returns before Credential is touched, so the
        // credential of an earlier sign-in stays.
        if (token.empty()) return {.Code = ResponseCode::UserCanceledLogin};
        Credential = {.Token = token, .SignInType = "js"};
        return {.Credential = Credential};
    }
    SignInResult ReadCancel(const std::string&) { return {.Code = ResponseCode::UserCanceledLogin}; }

    PendingSignIn Pending;
    SignInCredential Credential;
};

enum class SteamSignInErrorCode { USER_CANCEL = 1, SERVER_ERROR = 99, CLIENT_ERROR = 100 };

struct SteamPage {
    static constexpr const char* ReceiverName = "[CorvishSDK]SteamSignIn";

    SignInResult ReadAnswer(const std::string& token) {
        try {
            // Parse throws before the assignment happens, so only a whole token is ever stored.
            // Token stays empty because the Steam data travels in its own member.
            Credential = {.Token = "", .Steam = SteamLoginToken::Parse(token)};
            return {.Credential = Credential};
        } catch (const Exception& error) {
            Log::E("fail to parse steam-idp token\n" + error.Message());
            // Also drops what an earlier sign-in left, so after a bad token Credential has no
            // Steam value.
            Credential = {};
            return {.Code = ResponseCode::SteamLoginError, .Message = "Fail to parse token"};
        }
    }
    SignInResult ReadCancel(const std::string& text) {
        const auto error = ParseEnum<SteamSignInErrorCode>(text);
        // An unknown code is only logged here. It then counts as CLIENT_ERROR and ends as
        // SteamLoginError through the default case.
        if (!error) Log::W("OnCancel: Unknown steam login error code: " + text);
        switch (error.value_or(SteamSignInErrorCode::CLIENT_ERROR)) {
            case SteamSignInErrorCode::USER_CANCEL: return {.Code = ResponseCode::UserCanceledLogin};
            case SteamSignInErrorCode::SERVER_ERROR: return {.Code = ResponseCode::ResponseIsEmpty};
            default: return {.Code = ResponseCode::SteamLoginError};
        }
    }

    PendingSignIn Pending;
    SignInCredential Credential;
};

// The device finds it by the name of its object.
template <class Page>
class PageReceiver : public Component {
public:
    static void Prepare() {
        // The object is made at the first sign-in and found by its name at later ones, so a page
        // has one receiver until "destroy" removes it.
        if (Scenes::FindObject(Page::ReceiverName)) return;
        Scenes::Keep(SceneObject::Create<PageReceiver>(Page::ReceiverName).Owner());
    }
    static void Describe(ComponentRecord<PageReceiver>& record) {
        using Self = PageReceiver;
        // The texts are the names by which the methods are called from outside. The C++ methods
        // can be renamed freely, the texts cannot.
        record.Operation("onResponseToken", &Self::OnResponseToken);
        record.Operation("onCancel", &Self::OnCancel);
        record.Operation("destroy", &Self::End);
    }

private:
    // ReadAnswer runs before the body of End, so the credential is already stored when whoever
    // awaits the task goes on.
    void OnResponseToken(std::string token) { State<Page>().Pending.End(State<Page>().ReadAnswer(token)); }
    void OnCancel(std::string error) { State<Page>().Pending.End(State<Page>().ReadCancel(error)); }
    void End() {
        // Closes a wait that got no answer as a cancel. If an answer came before, the task is
        // complete and TrySetResult changes nothing.
        State<Page>().Pending.End({.Code = ResponseCode::UserCanceledLogin});
        Destroy(&Owner());
    }
};

// The old wait must end before PendingSignIn::Begin puts a new source in its place, or the first
// caller's task would be left without a result.
template <class Page>
Task<SignInResult> Begin() {
    PageReceiver<Page>::Prepare();
    PendingSignIn& pending = State<Page>().Pending;
    // The new page takes the place of the old one.
    pending.End({.Code = ResponseCode::UserCanceledLogin});
    return pending.Begin();
}

// For "login-apple-idp" the path becomes /auth/v2/login-apple-idp?bundle_id= followed by the app's
// bundle id.
std::string PageUrl(const char* page) {
    return ServerEndPoint::Ingame() + "/auth/v2/" + page + "?bundle_id=" + ApplicationInfo::BundleId();
}

// A number is as good as a text.
struct PlainTextForm {
    static void Read(JsonReader& reader, std::string& value) {
        // Both 123 and "123" in the JSON give the text 123, since a value that is no text is taken
        // over as it is written.
        value = reader.Kind() == JsonKind::Text ? std::string(reader.ReadText()) : reader.ReadRaw();
    }
    static void Write(JsonWriter& writer, const std::string& value) { writer.WriteText(value); }
};

}

SteamLoginToken SteamLoginToken::Parse(std::string_view json) {
    SteamLoginToken token;
    // Pairs the page's names with the fields of the local token. The pointers hold only while that
    // token stands, so the table must not outlive this call.
    const std::vector<std::pair<std::string_view, std::string*>> members = {{"steamId", &token.id_token},
                                                                            {"ns", &token.ns},
                                                                            {"opEndpoint", &token.op_endpoint},
                                                                            {"claimedId", &token.claimed_id},
                                                                            {"identity", &token.identity},
                                                                            {"returnTo", &token.return_to},
                                                                            {"responseNonce", &token.response_nonce},
                                                                            {"assocHandle", &token.assoc_handle},
                                                                            {"signed", &token.signed_fields},
                                                                            {"sig", &token.sig}};
    std::size_t found = 0;
    JsonReader::Read(json, [&](JsonReader& reader) {
        reader.ReadObject([&](std::string_view key, JsonReader& member) {
            for (const auto& [name, value] : members) {
                if (name != key) continue;
                PlainTextForm::Read(member, *value);
                ++found;
                return;
            }
            // A member that nobody wants still has to be read past, or the reader would not stand
            // at the next key.
            member.Skip();
        });
    });
    // Nine matches leave found at 9 against 10 members, and it throws. A member with an empty text
    // still counts as found.
    if (found != members.size()) throw FormatException("The token is not whole.");
    return token;
}

void SteamLoginToken::Describe(Record<SteamLoginToken>& record) {
    using Self = SteamLoginToken;
    record.Fields<&Self::id_token, &Self::ns, &Self::op_endpoint, &Self::claimed_id, &Self::identity, &Self::return_to,
                  &Self::response_nonce, &Self::assoc_handle>();
    // "signed" is a C++ keyword, so the member has another name and its record name is given by
    // hand.
    record.Field("signed", &Self::signed_fields);
    record.Fields<&Self::sig>();
}

// Uses the same names as Describe, not those that Parse reads: what came as steamId leaves as
// id_token. A new field needs an entry in all three.
std::vector<std::pair<std::string, std::string>> SteamLoginToken::Fields() const {
    return {{"id_token", id_token},
            {"ns", ns},
            {"op_endpoint", op_endpoint},
            {"claimed_id", claimed_id},
            {"identity", identity},
            {"return_to", return_to},
            {"response_nonce", response_nonce},
            {"assoc_handle", assoc_handle},
            {"signed", signed_fields},
            {"sig", sig}};
}

namespace AppleLogin {

Task<SignInResult> LoginAsync() {
    // Comes before Open so that the receiver and the wait are there when the page answers. With no
    // wait begun, End would drop the answer.
    Task<SignInResult> task = Begin<ApplePage>();
    Native::Class("com.quintarel.plugin.applesignin.AppleSignIn").Call("Open", PageUrl("login-apple-idp"));
    return task;
}
// Only the token goes; SignInType keeps its value.
void Logout() { State<ApplePage>().Credential.Token.clear(); }
const SignInCredential& Credential() { return State<ApplePage>().Credential; }

}

namespace SteamLogin {

Task<SignInResult> LoginAsync() {
    // Begin comes first for the same reason as with Apple. The Steam plugin gets the ingame
    // address as well as the page's.
    Task<SignInResult> task = Begin<SteamPage>();
    Native::Class("com.quintarel.plugin.steamsignin.SteamSignIn")
        .Call("Open", ServerEndPoint::Ingame(), PageUrl("login-steam-idp-callback"));
    return task;
}
void Logout() { State<SteamPage>().Credential = {}; }
// Refers to the shared state, so a later sign-in or Logout changes what the caller sees. Copy it
// to keep it.
const SignInCredential& Credential() { return State<SteamPage>().Credential; }

}

}
