#include "Engine/Native/NativePanel.h"

#include "Engine/Input/TouchLayer.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasScaler.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/GraphicRaycaster.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Scene.h"

namespace Nimb::Engine {

namespace {

Transform& AddFrame(Transform& parent) {
    constexpr float width = 900;
    VerticalLayoutGroup& column = Controls::AddPanel("Frame", parent);
    column.Rectangle().SetAnchorMin({0.5f, 0.5f});
    column.Rectangle().SetAnchorMax({0.5f, 0.5f});
    column.Rectangle().SetSizeDelta({width, 0});
    column.Owner().AddComponent<ContentSizeFitter>().VerticalFit = SizeFit::PreferredSize;
    return column.GetTransform();
}

SceneObject& AddCanvas() {
    auto& canvas = SceneObject::Create<Canvas>("NativePanel");
    canvas.Owner().Layer = InterfaceLayer;
    // In front of all that the game shows.
    canvas.SortingOrder = 1000;
    canvas.Owner().AddComponent<CanvasScaler>();
    canvas.Owner().AddComponent<GraphicRaycaster>();
    canvas.Owner().AddComponent<InterfaceTouchLayer>();
    Scenes::Keep(canvas.Owner());
    return canvas.Owner();
}

int openPanels = 0;

}

NativePanel& NativePanel::Open(const std::string& title, const std::string& message,
                               const std::vector<Choice>& choices) {
    SceneObject& root = AddCanvas();
    auto& panel = root.AddComponent<NativePanel>();
    Controls::AddShade("Shade", root.GetTransform());
    Transform& frame = AddFrame(root.GetTransform());
    Controls::AddText("Title", frame, title, Controls::TextRole::Large).Style.IsBold = true;
    // What servers send is shown as it stands.
    Controls::AddText("Message", frame, message).Style.RichText = false;
    auto role = Controls::ButtonRole::Primary;
    for (const Choice& choice : choices) {
        Button& button = Controls::AddButton(choice.Label, frame, choice.Label, role);
        button.OnClick.AddListener([&panel, choice] {
            if (choice.Then == Then::Close) panel.Close();
            choice.Choose();
        });
        role = Controls::ButtonRole::Quiet;
    }
    return panel;
}

bool NativePanel::IsAnyOpen() { return openPanels > 0; }
void NativePanel::Close() { Destroy(&Owner()); }

void NativePanel::OnAwake() { ++openPanels; }
void NativePanel::OnDestroy() { --openPanels; }

// A game that takes no touches does not keep them from the device.
void NativePanel::OnUpdate() {
    auto* layer = GetComponent<InterfaceTouchLayer>();
    if (TouchManager::Instance().Layers().front() != layer) TouchManager::Instance().AddLayer(*layer, 0);
}

}
