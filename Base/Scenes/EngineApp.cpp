/*
 * Passes the engine's application signals on to the game, as a flag to be asked and as events. The
 * flag subscribes when it is first used and EngineApp when it is made, so each listens only from
 * then on.
 */
#include "Base/Scenes/EngineApp.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Frame/Application.h"

namespace Nimb::Base {

namespace {

constexpr DebugLogger applicationStateLogger{"ApplicationState"};

class QuittingFlag {
public:
    static QuittingFlag& Get() {
        static QuittingFlag flag;
        return flag;
    }

    // Asks the engine at creation, so a shutdown that began before the first use is still seen.
    bool Value = Application::IsQuitting();

private:
    void HandleQuitting() {
        if (Value) applicationStateLogger.Error("이미 종료 중인 것으로 플래그가 설정되어있습니다.");
        Value = true;
    }

    Subscription _quitting = Application::OnQuitting().Subscribe([this] { HandleQuitting(); });
};

}

bool ApplicationState::IsQuitting() { return QuittingFlag::Get().Value; }
void ApplicationState::SetIsQuitting(bool isQuitting) { QuittingFlag::Get().Value = isQuitting; }
void ApplicationState::Quit() { Application::Quit(); }

EngineApp& EngineApp::Instance() {
    static EngineApp instance;
    return instance;
}

EngineApp::EngineApp() {
    Application::OnFocusChanged().Add(*this, &EngineApp::HandleFocusChanged);
    Application::OnLowMemory().Add(*this, &EngineApp::HandleLowMemory);
}

void EngineApp::HandleLowMemory() {
    OnLowMemory();
    // Comes after the listeners, so what they let go of can be unloaded by the same call.
    AssetCatalog::Instance().UnloadUnusedAsync();
}

void EngineApp::Quit() { Application::Quit(); }

}
