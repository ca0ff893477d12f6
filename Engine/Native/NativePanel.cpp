/*
 * Builds windows from the interface controls, each on a canvas of its own that outlives a change
 * of scenes. Open adds the texts and one button for each choice. A tap or the Escape key leads to
 * Take, which closes the window if the choice says so and runs its action. Enabled panels stand in
 * a shared list, which decides who gets Escape and whether the keyboard belongs to the device.
 */
#include "Engine/Native/NativePanel.h"

#include "Engine/Input/KeyboardState.h"
#include "Engine/Input/TouchLayer.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasScaler.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/GraphicRaycaster.h"
#include "Engine/Interface/HastyTapFilter.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Scene.h"

namespace Nimb::Engine {

namespace {

// Centred in the parent with a fixed width of 900. The height of 0 is only a start, as the fitter
// takes it from the content.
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

// Such as have not been hidden. The last one is in front.
std::vector<NativePanel*> openPanels;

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
        // The choice is captured by value, since the caller's list may be gone by the time the
        // button is tapped.
        button.OnClick.AddListener([&panel, choice] { panel.Take(choice); });
        role = Controls::ButtonRole::Quiet;
    }
    // A single choice is both the primary button and the answer to Escape. With no choices _leave
    // stays empty and the key does nothing.
    if (!choices.empty()) panel._leave = choices.back();
    return panel;
}

bool NativePanel::IsAnyOpen() { return !openPanels.empty(); }
void NativePanel::Close() { Destroy(&Owner()); }
void NativePanel::KeepFromHastyTaps() {
    for (Button* button : Owner().GetComponentsInChildren<Button>()) button->Owner().AddComponent<HastyTapFilter>();
}

void NativePanel::Take(const Choice& choice) {
    if (choice.Then == Then::Close) Close();
    choice.Choose();
}

void NativePanel::OnEnable() {
    openPanels.push_back(this);
    KeyboardState::Instance().IsForDevice = true;
}

void NativePanel::OnDisable() {
    std::erase(openPanels, this);
    // The keyboard returns to the game only with the last panel: when one of two is hidden, the
    // list still holds the other and the flag stays true.
    KeyboardState::Instance().IsForDevice = IsAnyOpen();
}

void NativePanel::OnUpdate() {
    // A game that takes no touches does not keep them from the device.
    auto* layer = GetComponent<InterfaceTouchLayer>();
    if (TouchManager::Instance().Layers().front() != layer) TouchManager::Instance().AddLayer(*layer, 0);
    // Panels behind the front one leave the key unread, so it is still there for the one in front,
    // whichever updates first.
    if (!_leave || openPanels.back() != this) return;
    // Each stroke closes one window.
    if (KeyboardState::Instance().DownForDevice.erase(Key::Escape) > 0) Take(*_leave);
}

}
