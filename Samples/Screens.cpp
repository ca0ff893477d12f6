#include "Samples/Screens.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Input/EventSystem.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasScaler.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/GraphicRaycaster.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Screens/RegisterScreen.h"
#include "Engine/Screens/ScreenCatalog.h"

// Screens that nobody has drawn: each is made from what its components describe.
namespace Nimb::Samples {

using namespace Engine;

namespace {

Handle<Canvas>& Root() {
    static Handle<Canvas> root;
    return root;
}

void BuildRoot() {
    static const bool areScreensKnown = (AddScreens(AssetCatalog::Instance()), true);
    static_cast<void>(areScreensKnown);
    Camera& camera = SceneObject::Create<Camera>("UICamera");
    camera.IsOrthographic = true;
    camera.ClearFlags = CameraClearFlags::SolidColor;
    camera.BackgroundColor = Theme::Current().Background;
    Canvas& canvas = SceneObject::Create<Canvas>("UIRoot");
    canvas.RenderMode = CanvasRenderMode::ScreenSpaceCamera;
    canvas.SetWorldCamera(&camera);
    canvas.Owner().AddComponent<CanvasScaler>();
    canvas.Owner().AddComponent<GraphicRaycaster>();
    SceneObject::Create<EventSystem>("EventSystem");
    Root() = canvas;
}

void ShowPanel(Scene&) {
    BuildRoot();
    OpenScreen("UIResidentsPanel");
}
void ShowPopup(Scene& scene) {
    ShowPanel(scene);
    OpenScreen("UIMovingPopup");
}
void ShowSettings(Scene& scene) {
    ShowPanel(scene);
    OpenScreen("UIOptionsPopup");
}

const RegisterScene screens("screens", ShowPanel);
const RegisterScene popup("screens-popup", ShowPopup);
const RegisterScene settings("screens-settings", ShowSettings);

}

void OpenScreen(const std::string& address) {
    const SceneObject* original = AssetCatalog::Instance().Load<SceneObject>(address);
    if (!original) return;
    SceneObject& copy = Templates::Instantiate(*original, &Root()->GetTransform(), Scenes::Active().GetContainer());
    if (KindOfAddress(address) == ScreenKind::Popup) {
        Controls::AddShade("Shade", copy.GetTransform()).GetTransform().SetAsFirstSibling();
    }
}

}
