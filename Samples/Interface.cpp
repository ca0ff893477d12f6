#include "Samples/Interface.h"

#include <cctype>

#include "Data/Texts/TextRepo.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Screens/RegisterScreen.h"
#include "Framework/Looks/Overlays/OverlayInstaller.h"
#include "Framework/Screens/Messages/SystemPopupOpener.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/Screens/Services/ScreenInstaller.h"
#include "Framework/System/BackKey/OpenQuitPopupOnBackKey.h"
#include "Framework/System/IYesNoPopupOpener.h"
#include "Framework/System/SystemInstaller.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Framework/Widgets/WidgetInstaller.h"
#include "Samples/Player.h"

namespace Nimb::Samples {

using namespace Framework;

namespace {

// Until the game's texts are here, their keys say what they are: "Common.LeaveRoom" reads "Leave room".
struct TextsByKey : ITextProvider {
    std::optional<std::string> TryGet(const TextKey& key) const override {
        const std::string name = key.Text().substr(key.Text().rfind('.') + 1);
        // How durations are written. The names of these keys list their units.
        if (name.ends_with("Day") || name.ends_with("Hour") || name.ends_with("Min") || name.ends_with("Sec")) {
            return R"(h\:mm\:ss)";
        }
        std::string words;
        for (const char letter : name) {
            const bool isNewWord = !words.empty() && std::isupper(static_cast<unsigned char>(letter));
            if (isNewWord) words += ' ';
            words += isNewWord ? static_cast<char>(std::tolower(letter)) : letter;
        }
        return words;
    }
    void Clear() override {}
};

class Questions : public Object, public IYesNoPopupOpener {
public:
    using Interfaces = Types<IYesNoPopupOpener>;

    explicit Questions(SystemPopupOpener& popups) : _popups(popups) {}
    Task<> OpenYesNoPopupAsync(const TextKey& question, std::function<void()> onYes) override {
        if (co_await _popups.OpenYesNoAsync(question, TextKey("Common.Yes"), TextKey("Common.No"))) onYes();
    }

private:
    SystemPopupOpener& _popups;
};

}

Container& InstallInterface() {
    Container& container = Scenes::Active().GetContainer();
    const SystemServiceContainer& system = SystemInstaller::InstallInterface(container);
    static TextRepo texts(std::make_unique<TextsByKey>());
    container.BindSingle(texts);
    OverlayInstaller::InstallBindings(container);
    ScreenInstaller::InstallBindings(container, system.UILayerManager[UILayerType::Marker]);
    BindPlayer(container);
    WidgetInstaller::InstallBindings(container);
    container.BindInterfacesSingle<Questions>();
    container.BindInterfacesAndSelfSingle<OpenQuitPopupOnBackKey>().Eager();
    return container;
}

void OpenScreen(const std::string& address) {
    Container& container = Scenes::Active().GetContainer();
    if (KindOfAddress(address) == ScreenKind::Popup) {
        container.Resolve<PopupOpener>().OpenAsync(address);
    } else {
        container.Resolve<PanelOpener>().PushAsync(address);
    }
}

}
