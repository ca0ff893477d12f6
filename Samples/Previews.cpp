/*
 * Builds two scenes from the same three cards. BuildPreviews binds the interface, the sample
 * island, its data and the art to the scene's container and only then adds ShowWindow, whose
 * OnStart lays out the cards and creates the preview components through that container.
 * BuildTransition installs the transitions first, builds the cards, and then plays a transition
 * over them. Both return at once when HasArt is false, and then no cards are added.
 */
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Interface/VertexEffects.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Framework/System/SystemInstaller.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Game/Previews/Blocks/BlockPreviewImage.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"
#include "Game/Previews/Pipos/PipoAnimationPlayers.h"
#include "Game/Previews/Pipos/UIPipoFullImageRenderPresenter.h"
#include "Game/Previews/Transitions/UITransitionPlayer.h"
#include "Model/Events/GameEventBus.h"
#include "Samples/Village/SampleIsland.h"
#include "Samples/Village/VillageServices.h"

// A building, a block and a resident side by side, each on a stage of its own. They turn, and follow the fingers.
namespace Nimb::Samples {

using namespace Engine::Controls;
using namespace Game;

namespace {

// Title is used twice, as the caption and as the name of the card's object. Upper and Lower colour
// the window behind the preview.
struct Card {
    const char* Title;
    const char* Text;
    Color Upper, Lower;
};
constexpr Card buildingCard{"Bakery", "Opens at six", {0.68f, 0.86f, 0.98f}, {0.93f, 0.97f, 0.99f}};
constexpr Card blockCard{"Fountain", "For the middle of a square", {1.0f, 0.87f, 0.66f}, {1.0f, 0.97f, 0.90f}};
constexpr Card pipoCard{"Mina", "Loves fresh bread", {0.75f, 0.92f, 0.74f}, {0.95f, 0.99f, 0.93f}};

// With both anchors at the parent's centre, position is the offset from that centre and size is
// the full size, however large the parent is.
void Place(RectTransform& part, Vector2 position, Vector2 size) {
    part.SetAnchorMin({0.5f, 0.5f});
    part.SetAnchorMax({0.5f, 0.5f});
    part.SetAnchoredPosition(position);
    part.SetSizeDelta(size);
}

void Blend(Graphic& graphic, Color upper, Color lower) {
    auto& gradient = graphic.Owner().AddComponent<GradientEffect>();
    gradient.FirstColor = upper;
    gradient.SecondColor = lower;
}

// Gives the place for the preview.
SceneObject& AddCard(Transform& parent, float position, const Card& card) {
    const Theme& theme = Theme::Current();
    UIImage& plate = AddImage(card.Title, parent, theme.Panel);
    plate.CornerRadius = 44;
    plate.Shadow = {theme.Shadow, 36, {0, -14}};
    // ShowWindow puts the cards 590 apart, so a width of 540 leaves a gap of 50.
    Place(plate.Rectangle(), {position, 0}, {540, 800});
    UIImage& window = AddImage("Window", plate.GetTransform(), Color::White);
    window.CornerRadius = 30;
    // Leaves a margin of 24 at the sides, (540 - 492) / 2, and at the top, 400 - (78 + 298). The
    // lower edge lies at 78 - 298 = -220, and the title begins below it at -272 + 30 = -242.
    Place(window.Rectangle(), {0, 78}, {492, 596});
    Blend(window, card.Upper, card.Lower);
    Place(AddText("Title", plate.GetTransform(), card.Title, TextRole::Title).Rectangle(), {0, -272}, {492, 60});
    Place(AddText("Text", plate.GetTransform(), card.Text, TextRole::Small).Rectangle(), {0, -326}, {492, 40});
    // Reaches the title and the text alike. The preview is added later, so nothing in it is
    // touched.
    for (UIText* text : plate.Owner().GetComponentsInChildren<UIText>()) {
        text->Style.Alignment = Alignment::MiddleCenter;
    }
    SceneObject& view = AddRectangle("Preview", window.GetTransform()).Owner();
    view.AddComponent<RawImage>();
    return view;
}

template <class T>
T& AddTo(SceneObject& view) {
    // Takes the container of the active scene, so the bindings made in BuildPreviews must be in
    // place before ShowWindow starts.
    return InstantiateComponent2<T>(Scenes::Active().GetContainer(), view);
}

struct ShowWindow : Component {
    void OnStart() override;
};

void ShowWindow::OnStart() {
    Transform& root = GetTransform();
    UIImage& sky = AddImage("Sky", root, Color::White);
    sky.CornerRadius = 0;
    Blend(sky, {0.47f, 0.74f, 0.93f}, {0.84f, 0.94f, 0.98f});

    SceneObject& building = AddCard(root, -590, buildingCard);
    auto& house = AddTo<BuildingPreviewImage>(building);
    // Set before LoadBuilding, so that the load already finds it.
    house.Option().ActiveSegmentSkin = true;
    house.LoadBuilding(BuildingKey("sBakery"));
    AddTo<PreviewSelfRotateBehaviour>(building);

    SceneObject& block = AddCard(root, 0, blockCard);
    AddTo<PreviewSelfRotateBehaviour>(block);
    AddTo<BlockPreviewImage>(block).LoadBlock(BlockKey(229), false);

    SceneObject& pipo = AddCard(root, 590, pipoCard);
    // The resident's view carries four components besides the RawImage from AddCard, where the
    // other two views carry two.
    AddTo<PipoPreviewImage>(pipo);
    AddTo<PreviewSelfRotateBehaviour>(pipo);
    AddTo<UIPipoFullImageRenderPresenter>(pipo).LoadContents(PerkKey(1), false, {});
    AddTo<UIPipoInteractionPresenter>(pipo);
}

void BuildPreviews(Scene& scene) {
    if (!HasArt(scene)) return;
    Container& container = scene.GetContainer();
    const auto& system = Framework::SystemInstaller::InstallInterface(container);
    container.BindInterfacesAndSelfSingle<SampleIsland>();
    BindData(container, container.Resolve<SampleIsland>());
    BindArt(container);
    BindBuildingPreviews(container);
    AddRectangle("Previews", system.UILayerManager[Framework::UILayerType::Panel]).Owner().AddComponent<ShowWindow>();
}

// Covers the screen, and shows them behind it.
void BuildTransition(Scene& scene) {
    if (!HasArt(scene)) return;
    Container& container = scene.GetContainer();
    container.BindSingle<Model::GameEventBus>();
    Framework::MainSceneParts::InstallPart("Transitions", container);
    BuildPreviews(scene);
    // The callback loads nothing and only returns a delay, as the cards have been added above
    // already.
    container.Resolve<UITransitionPlayer>().PlayAsync("UITransition_CreatorChallenge", [] { return Delay(1); });
}

const RegisterScene registeredPreviews("previews", &BuildPreviews);
const RegisterScene registeredTransition("transition", &BuildTransition);

}

}
