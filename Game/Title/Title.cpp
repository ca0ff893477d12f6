/*
 * Builds the title's scenery, name, status line, progress bar and version text. BuildTitle
 * installs the services first and the view last, so that the bindings are there when the presenter
 * is added. The presenter gets the status line, the bar and the version text through its View,
 * while the scenery and the name are left as they are built. The constant at the end registers the
 * scene under the name by which it is known.
 */
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/VertexEffects.h"
#include "Engine/Objects/Scene.h"
#include "Framework/Looks/Overlays/OverlayInstaller.h"
#include "Framework/Screens/ScreenInstaller.h"
#include "Framework/System/Scenes/IslandScenery.h"
#include "Framework/System/SystemInstaller.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Framework/System/Versions/VersionStringBehaviour.h"
#include "Game/Title/Backdrop.h"
#include "Game/Title/ProjectInstaller.h"
#include "Game/Title/TitleExchangeHandler.h"
#include "Game/Title/TitlePresenter.h"
#include "Game/Title/TitlePrompt.h"

// The second scene: the game's name, and what it does to get ready.
namespace Nimb::Game {

namespace {

// Anchor and pivot share one point, so the position is the distance from that point of the parent,
// and the size is taken as it is. The game's name, with anchor {0.5, 1} and position {0, -70},
// hangs 70 below the middle of the top edge.
void Place(RectTransform& rectangle, Vector2 anchor, Vector2 position, Vector2 size) {
    rectangle.SetAnchorMin(anchor);
    rectangle.SetAnchorMax(anchor);
    rectangle.SetPivot(anchor);
    rectangle.SetAnchoredPosition(position);
    rectangle.SetSizeDelta(size);
}

UIText& AddLine(const std::string& name, Transform& parent, Controls::TextRole role, Vector2 anchor, Vector2 position,
                Vector2 size) {
    UIText& text = Controls::AddText(name, parent, "", role);
    Place(text.Rectangle(), anchor, position, size);
    return text;
}

SlicedFilledImage& AddProgressBar(Transform& parent) {
    SlicedFilledImage& fill = Controls::AddProgressBar("LoadingProgressBar", parent);
    const Vector2 bottom{0.5f, 0};
    // The fill lies inside a frame, and the frame is what gets placed. It reaches from 56 to 72,
    // which leaves 12 below the status line at 84.
    Place(dynamic_cast<RectTransform&>(*fill.GetTransform().Parent()), bottom, {0, 56}, {640, 16});
    fill.FillAmount = 0;
    return fill;
}

constexpr Color deepWater{0.12f, 0.32f, 0.45f, 1};

void AddName(RectTransform& root) {
    UIText& name = AddLine("Name", root, Controls::TextRole::Title, {0.5f, 1}, {0, -70}, {1200, 200});
    name.Text = "Lumaret";
    name.Style.FontSize = 150;
    name.Style.Alignment = Alignment::MiddleCenter;
    name.Color = Color::White;
    auto& outline = name.Owner().AddComponent<OutlineEffect>();
    outline.EffectColor = deepWater;
    outline.EffectDistance = {5, -5};
}

void BuildView(RectTransform& root) {
    AddIslandScenery(root);
    AddName(root);
    UIText& status = AddLine("LoadingStatusText", root, Controls::TextRole::Normal, {0.5f, 0}, {0, 84}, {900, 48});
    status.Style.Alignment = Alignment::MiddleCenter;
    status.Style.IsBold = true;
    status.Color = Color::White;
    UIText& version = AddLine("VersionString", root, Controls::TextRole::Small, {0, 0}, {24, 16}, {700, 96});
    version.Color = Color::White;
    version.Style.Alignment = Alignment::LowerLeft;
    SlicedFilledImage& fill = AddProgressBar(root);

    SceneObject& holder = SceneObject::Create("TitlePresenter", &root);
    // The bar is given as the frame's object and the fill apart, so the whole can be shown or
    // hidden while the fill alone changes its length.
    holder.AddComponent<TitlePresenter>().View = {
        .LoadingStatusText = status,
        .LoadingProgressBar = fill.GetTransform().Parent()->Owner(),
        .LoadingProgressFill = fill,
        .VersionString = version.Owner().AddComponent<VersionStringBehaviour>(),
    };
}

void BuildTitle(Scene& scene) {
    // Finds its work done when the splash scene ran before.
    ProjectInstaller::InstallBindings(Scenes::ProjectContainer());
    Container& container = scene.GetContainer();
    const SystemServiceContainer& system = SystemInstaller::InstallInterface(container);
    OverlayInstaller::InstallBindings(container);
    ScreenInstaller::InstallBindings(container, system.UILayerManager[UILayerType::Marker]);
    container.BindInterfacesSingle<TitlePrompt>();
    BuildView(AddBackdrop(system, "Title"));
}

const RegisterScene registeredTitleScene("Title", BuildTitle);

}

}
