/*
 * Keeps one canvas with four black bars in front of the picture. Each loaded scene asks for it,
 * but only the first request builds it, and later ones get the same object. The late update
 * compares the screen size with the last one seen and lays the bars out again only after a change.
 */
#include "Framework/Widgets/WorldAnchored/LetterBoxRenderer.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Graphics.h"

namespace Nimb::Framework {

namespace {

constexpr int InFrontOfAll = 32767;

Handle<LetterBoxRenderer> present;

RectTransform& AddBar(const std::string& name, Transform& parent, Vector2 anchorMin, Vector2 anchorMax) {
    Graphic& bar = Controls::AddRectangle(name, parent).Owner().AddComponent<Graphic>();
    bar.Color = Color::Black;
    bar.Rectangle().SetAnchorMin(anchorMin);
    bar.Rectangle().SetAnchorMax(anchorMax);
    // Grows from its edge inwards.
    bar.Rectangle().SetPivot((anchorMin + anchorMax) / 2);
    return bar.Rectangle();
}

}

LetterBoxRenderer& LetterBoxRenderer::InitializeLetterBox() {
    if (present) return *present;
    Canvas& canvas = SceneObject::Create<Canvas>("LetterBoxRenderer");
    canvas.SortingOrder = InFrontOfAll;
    Scenes::Keep(canvas.Owner());
    present = canvas.Owner().AddComponent<LetterBoxRenderer>();
    present->AddBars();
    return *present;
}

void LetterBoxRenderer::AddBars() {
    _left = AddBar("Left", GetTransform(), {0, 0}, {0, 1});
    _right = AddBar("Right", GetTransform(), {1, 0}, {1, 1});
    _top = AddBar("Top", GetTransform(), {0, 1}, {1, 1});
    _bottom = AddBar("Bottom", GetTransform(), {0, 0}, {1, 0});
}

void LetterBoxRenderer::OnLateUpdate() {
    const Vector2Int size = Graphics::ScreenSize();
    // The last size starts out empty, so the first late update always lays out the bars.
    if (_lastScreenSize == size) return;
    _lastScreenSize = size;
    const Vector2 bars = BarSizes(size);
    for (const auto& bar : {_left, _right}) ShowBar(*bar, {bars.x, 0});
    for (const auto& bar : {_top, _bottom}) ShowBar(*bar, {0, bars.y});
}

void LetterBoxRenderer::ShowBar(RectTransform& bar, Vector2 size) {
    // The anchors already span the whole edge, so a 0 along it means full length. A bar with 0
    // both ways is switched off.
    bar.SetSizeDelta(size);
    bar.Owner().SetActive(size != Vector2::Zero);
}

Vector2 LetterBoxRenderer::BarSizes(Vector2Int screenSize) {
    constexpr float widest = 2.2222223f;
    constexpr float narrowest = 1.3333334f;
    const auto width = static_cast<float>(screenSize.x);
    const auto height = static_cast<float>(screenSize.y);
    const float aspect = width / height;
    // Half of the surplus width goes to each side. For 2560 x 1080 the aspect is about 2.37, the
    // surplus share 0.0625, and each bar 80 pixels wide. A screen of exactly 20:9 gets none.
    if (aspect > widest) return {(aspect - widest) / aspect * 0.5f * width, 0};
    // The same for the height, where 0.75 is the inverse of 4:3. For 1536 x 2048 this is 0.75 *
    // (1.3333 - 0.75) * 0.5 * 2048, so 448 pixels above and below.
    if (aspect < narrowest) return {0, aspect * (1 / aspect - 0.75f) * 0.5f * height};
    return {};
}

void LetterBoxRenderer::Describe(ComponentRecord<LetterBoxRenderer>& record) {
    using Self = LetterBoxRenderer;
    record.Fields<&Self::_left, &Self::_right, &Self::_top, &Self::_bottom>();
}

namespace {
const RegisterComponent<LetterBoxRenderer> registeredLetterBoxRenderer;
const Subscription initialization =
    Scenes::OnLoaded().Subscribe([](Scene&) { LetterBoxRenderer::InitializeLetterBox(); });
}

}
