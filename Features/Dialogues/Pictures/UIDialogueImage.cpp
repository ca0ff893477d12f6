/*
 * Loads a sprite and shows it, provided that nothing newer was asked for meanwhile. Showing and
 * hiding both raise the version, and a load that returns to another version drops its sprite. A
 * failed load is logged and leaves the image as it was.
 */
#include "Features/Dialogues/Pictures/UIDialogueImage.h"

#include <algorithm>

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/Log.h"
#include "Engine/Tasks/IfAlive.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIDialogueImage> registeredUIDialogueImage;
}

Task<> UIDialogueImage::ShowImageAsync(std::string address) {
    const int version = ++_version;
    Sprite* sprite = nullptr;
    try {
        sprite = co_await IfAlive(*this, AssetCatalog::Instance().LoadAsync<Sprite>(std::move(address)));
    } catch (const OperationCancelledException&) {
        throw;
    } catch (...) {
        Log::Exception(std::current_exception(), this);
    }
    if (version != _version || !sprite) co_return;
    _image->Sprite = sprite;
    if (_coversParent) CoverParent(*sprite);
    _image->SetEnabled(true);
}

void UIDialogueImage::CoverParent(const Sprite& sprite) {
    RectTransform& rectangle = _image->Rectangle();
    const Vector2 parent = dynamic_cast<const RectTransform&>(*rectangle.Parent()).Size(), size = sprite.Rect().Size();
    // The larger ratio covers both sides: a sprite of 100 by 100 in a parent of 200 by 300 grows
    // by max(2, 3) = 3 to 300 by 300.
    rectangle.SetSize(size * std::max(parent.x / size.x, parent.y / size.y));
}

void UIDialogueImage::HideImage() {
    // Outdates a load that is under way, which would otherwise bring the image back.
    ++_version;
    _image->SetEnabled(false);
}

void UIDialogueImage::Describe(ComponentRecord<UIDialogueImage>& record) {
    using Self = UIDialogueImage;
    record.Fields<&Self::_image, &Self::_coversParent>();
}

}
