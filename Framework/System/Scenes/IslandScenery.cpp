/*
 * Builds a backdrop from built-in sprites: one sky, the same cloud three times in different sizes,
 * and an island. None of the pictures takes touches.
 */
#include "Framework/System/Scenes/IslandScenery.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Rendering/Sprite.h"

namespace Nimb::Framework {

namespace {

UIImage& AddPicture(const std::string& name, Transform& root) {
    UIImage& image = Controls::AddImage(name, root, Color::White);
    // Scenes may change without any art.
    image.Sprite = AssetCatalog::BuiltIn().Find<Sprite>("Internal/" + name);
    image.RaycastTarget = false;
    return image;
}

void AddPicture(const std::string& name, Transform& root, Vector2 position, Vector2 size) {
    // With both anchors in one point, the position counts from the middle of the root and the size
    // delta is the whole size. {400, 400} is thus 400 by 400 however large the root is.
    constexpr Vector2 middle{0.5f, 0.5f};
    RectTransform& picture = AddPicture(name, root).Rectangle();
    picture.SetAnchorMin(middle);
    picture.SetAnchorMax(middle);
    picture.SetAnchoredPosition(position);
    picture.SetSizeDelta(size);
}

}

void AddIslandScenery(Transform& root) {
    AddPicture("TitleSky", root);
    AddPicture("TitleCloud", root, {-640, 300}, {400, 400});
    AddPicture("TitleCloud", root, {700, 360}, {300, 300});
    AddPicture("TitleCloud", root, {330, 150}, {180, 180});
    AddPicture("TitleIsland", root, {0, -90}, {1120, 1120});
}

}
