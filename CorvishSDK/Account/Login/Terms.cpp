#include "CorvishSDK/Account/Login/Terms.h"

#include "CorvishSDK/Account/Login/LoginRecords.h"
#include "CorvishSDK/Account/Reports.h"
#include "CorvishSDK/Account/Rest/APIRequest.h"
#include "CorvishSDK/Core/DevicePrefsObfuscate.h"
#include "CorvishSDK/Core/Log.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/NativeDeviceInfo.h"
#include "CorvishSDK/Core/PushNotificationManager.h"
#include "Engine/Native/NativeBridge.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::CorvishSDK {

void TermsContent::Describe(Record<TermsContent>& record) {
    using Self = TermsContent;
    record.Fields<&Self::version_id, &Self::is_required, &Self::has_content, &Self::agreement_text, &Self::ad_push_type,
                  &Self::detail_url>();
}

void TermsContentResponse::Describe(Record<TermsContentResponse>& record) {
    using Self = TermsContentResponse;
    record.Fields<&Self::id, &Self::is_agreed, &Self::agree_dt>();
}

namespace Terms {

namespace {

const DevicePrefsObfuscateValue::String deviceTerms("kpUkCLIORCqxECatultN");
const DevicePrefsObfuscateValue::String pendingTerms("xWQkjsCsuwWjFaNGKnrm");
const DevicePrefsObfuscateValue::String sendWithLogin("yRfRISndpDvDpjYgNpfC");

struct TermsList {
    std::vector<TermsContent> terms_contents;

    static void Describe(Record<TermsList>& record) { record.Fields<&TermsList::terms_contents>(); }
};

struct TermsAnswers {
    std::vector<TermsContentResponse> terms_update;

    static void Describe(Record<TermsAnswers>& record) { record.Fields<&TermsAnswers::terms_update>(); }
};

struct TermsRequest {
    std::string agree_ad_day_push{ToServiceText(PushNotificationManager::AgreeAdDayPush())};
    std::string agree_ad_night_push{ToServiceText(PushNotificationManager::AgreeAdNightPush())};
    std::vector<TermsContentResponse> terms_updates = GetTermsUpdateFromLocalDisk();
    std::string trelm_access_token = LoginData::Session().TrelmAccessToken();
    std::string push_token = PushNotificationManager::GetPushToken();

    static void Describe(Record<TermsRequest>& record) {
        using Self = TermsRequest;
        record.Fields<&Self::agree_ad_day_push, &Self::agree_ad_night_push, &Self::terms_updates,
                      &Self::trelm_access_token, &Self::push_token>();
    }
};

NativeObject& NativeTerms() { return Native::Class("com.corvish.provisioning.manager.TermsManager"); }

// Answers that cannot be read any more are asked for again.
std::vector<TermsContentResponse> ReadAnswers(const DevicePrefsObfuscateValue::String& kept) {
    try {
        const std::string json = kept.GetOrDefault();
        return json.empty() ? std::vector<TermsContentResponse>() : Json::Read<TermsAnswers>(json).terms_update;
    } catch (const FormatException& error) {
        Log::W("[Terms] The kept answers are damaged: " + error.Message());
        return {};
    }
}

// The device calls it on a thread of its own.
class TermsDelegate : public NativeObject {
public:
    explicit TermsDelegate(Listener listener) : _listener(std::move(listener)) {
        Method("onSucceeded", &TermsDelegate::OnSucceeded);
        Method("onError", &TermsDelegate::OnError);
    }

private:
    void OnSucceeded() {
        RunOnMainThread([listener = _listener] {
            UpdateTerms([listener](ResponseCode code) {
                IsSuccess(code) ? listener.OnSucceeded() : listener.OnError(TermsErrorCode::SERVER_ERROR, code);
            });
        });
    }
    void OnError(int errorCode) {
        RunOnMainThread([listener = _listener, errorCode] {
            listener.OnError(static_cast<TermsErrorCode>(errorCode), ResponseCode::Unknown);
        });
    }

    Listener _listener;
};

}

void Set(const std::string& termsState, const std::string& termsRegion, const std::vector<TermsContent>& contents) {
    NativeTerms().Call("setTermsData", termsState, termsRegion, Json::Write(TermsList{contents}));
}
bool MustOpen() { return NativeTerms().Call<bool>("isTermsMustOpen"); }

bool CheckAndOpen(Listener listener) {
    if (!MustOpen()) return false;
    Open(std::move(listener));
    return true;
}

void Open(Listener listener) {
    NativeTerms().Call("openExtraTerms", NativeJavaClass::CurrentActivity(),
                       NativeReference(std::make_shared<TermsDelegate>(std::move(listener))));
}

void UpdateTerms(std::function<void(ResponseCode)> done) {
    APIRequest::RunAsync<BaseResponse>("/terms", TermsRequest()).ContinueWith([done](const Task<BaseResponse>& ended) {
        const ResponseCode code = ended.GetResult().code;
        if (IsSuccess(code)) {
            NativeTerms().Call("clearTermsData");
            pendingTerms.Delete();
        }
        done(code);
    });
}

void SaveDeviceDependencyTermsToLocalDisk(const std::vector<TermsContentResponse>& answers) {
    deviceTerms.Set(Json::Write(TermsAnswers{answers}));
    Reports::Track(LoginData::LastLoggedInMidOnlyForReference(), "passInitialTerms", {});
}
std::vector<TermsContentResponse> GetDeviceDependencyTermsFromLocalDisk() { return ReadAnswers(deviceTerms); }
bool MustPostponeUntilLoggedIn() { return deviceTerms.HasValue(); }
void SendDeviceDependencyTermsWhenLogin() { sendWithLogin.Set("true"); }
bool MustDeviceDependencyTermsWhenLogin() { return sendWithLogin.GetOrDefault() == "true"; }
void DeleteDeviceDependencyTermsWhenLoginFlag() { sendWithLogin.Delete(); }

void SaveTermsUpdateToLocalDisk(const std::vector<TermsContentResponse>& answers) {
    pendingTerms.Set(Json::Write(TermsAnswers{answers}));
    Reports::Track(LoginData::LastLoggedInMidOnlyForReference(), "passRetryTerms", {});
}
std::vector<TermsContentResponse> GetTermsUpdateFromLocalDisk() { return ReadAnswers(pendingTerms); }

void ClearTermsAgreed() {
    deviceTerms.Delete();
    pendingTerms.Delete();
    sendWithLogin.Delete();
}

}

}
