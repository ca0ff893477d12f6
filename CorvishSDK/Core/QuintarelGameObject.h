#pragma once

#include <string>
#include <vector>

#include "CorvishSDK/Core/Fwd.h"
#include "CorvishSDK/Core/Singleton.h"
#include "Engine/Core/Event.h"

namespace Nimb::CorvishSDK {

// Hears of the program's life. Listeners stay as long as the process, or remove themselves.
struct IQuintarelGameObjectListener {
    virtual ~IQuintarelGameObjectListener() = default;

    virtual void OnAwake() {}
    virtual void OnStart() {}
    virtual void OnUpdate() {}
    virtual void NotifyApplicationFocus(bool) {}
    virtual void NotifyApplicationPause(bool) {}
};

struct IGoogleEventListener {
    virtual ~IGoogleEventListener() = default;

    virtual void OnGoogleLoginFinished(const std::string& idToken, const std::string& id) = 0;
    virtual void OnGoogleLoginError(int statusCode) = 0;
};

// The SDK's place among the scene objects: plugins of the device report to it, and it runs the SDK's routines.
class QuintarelGameObject : public Singleton<QuintarelGameObject> {
public:
    static constexpr const char* FullName = "Quintarel.Internal.QuintarelGameObject";
    static const std::string& GameObjectName();

    void AddListener(IQuintarelGameObjectListener& listener) { _listeners.push_back(&listener); }
    void RemoveListener(IQuintarelGameObjectListener& listener) { std::erase(_listeners, &listener); }
    void AddGoogleEventListener(IGoogleEventListener& listener) { _googleEventListeners.push_back(&listener); }
    void RemoveGoogleEventListener(IGoogleEventListener& listener) { std::erase(_googleEventListeners, &listener); }
    // Null ends it.
    void SetIAPListener(IGoogleInAppBillingListener* listener) { _iapListener = listener; }

    Event<> CallbackOnConfigurationChanged;
    // The JSON of a store that is not the phone's own.
    Event<const std::string&> CallbackOnStoreAnswer;
    // The store could not show its page for reviews.
    Event<> CallbackOnReviewRequestFailed;

    // With the link that opened the game.
    void OnAppsflyerAppOpenAttribution(std::string json);

    void OnAwake() override;
    void OnStart() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<QuintarelGameObject>& record);

private:
    // Some leave the list while it is told.
    template <class Call>
    void Tell(Call call) {
        for (IQuintarelGameObjectListener* listener : std::vector(_listeners)) {
            if (std::ranges::find(_listeners, listener) != _listeners.end()) call(*listener);
        }
    }
    void HandlePause(bool isPaused);

    void OnGoogleLoginFinished(std::string answer);
    void OnGoogleLoginCancel(std::string statusCode);
    void OnIAPInitialized(std::string json);
    void OnFetchProduct(std::string json);
    void OnPurchaseFinished(std::string json);
    void OnSubscribeFinished(std::string json);
    void OnPurchaseConsumeProduct(std::string json);
    void OnPurchaseAcknowledgeProduct(std::string json);
    void OnStoreAnswer(std::string json) { CallbackOnStoreAnswer(json); }
    void OnPushClicked(std::string json);
    void OnTermsResponse(std::string) {}
    void OnConfigurationChanged(std::string) { CallbackOnConfigurationChanged(); }
    void ReviewRequestFailed() { CallbackOnReviewRequestFailed(); }

    std::vector<IGoogleEventListener*> _googleEventListeners;
    std::vector<IQuintarelGameObjectListener*> _listeners;
    IGoogleInAppBillingListener* _iapListener = nullptr;
    Subscriptions _subscriptions;
};

}
