/*
 * Shows a texture at once or when a task delivers it, and owns the texture if it came as a managed
 * one. Both kinds of task go through one template, which ends in the SetTexture that fits the
 * type. A shared version number makes results of older requests drop out.
 */
#include "Framework/Looks/Images/UIElementRawImageAsync.h"

namespace Nimb::Framework {

void UIElementRawImageAsync::OnAwake() {
    if (!_placeholder) _placeholder = _image->Texture;
}

void UIElementRawImageAsync::Show(Texture* texture) const {
    _image->Texture = texture;
    // It would be a white area.
    _image->SetEnabled(texture != nullptr);
}

void UIElementRawImageAsync::SetTexture(Texture* texture) {
    ++_version;
    // The image changes first, so that it no longer refers to the managed texture when that is
    // released.
    Show(texture);
    _managedTexture.reset();
}

void UIElementRawImageAsync::SetTexture(std::unique_ptr<ManagedTexture> texture) {
    ++_version;
    // Has to come before the move, which leaves the parameter null.
    Show(texture ? texture->Texture() : nullptr);
    _managedTexture = std::move(texture);
}

template <class T>
Task<> UIElementRawImageAsync::ShowLaterAsync(Task<T> texture) {
    const int version = ++_version;
    // The managed texture shown before is kept during the wait, and released only when SetTexture
    // replaces it.
    if (!texture.IsCompleted()) Show(_placeholder.Get());
    // One that nobody wants any more is given back here.
    T loaded = co_await texture;
    if (IsAlive() && version == _version) SetTexture(std::move(loaded));
}

Task<> UIElementRawImageAsync::SetTextureAsync(Task<Texture*> texture) { return ShowLaterAsync(std::move(texture)); }
Task<> UIElementRawImageAsync::SetTextureAsync(Task<std::unique_ptr<ManagedTexture>> texture) {
    return ShowLaterAsync(std::move(texture));
}

void UIElementRawImageAsync::Describe(ComponentRecord<UIElementRawImageAsync>& record) {
    using Self = UIElementRawImageAsync;
    record.Fields<&Self::_image, &Self::_placeholder>();
}

namespace {
const RegisterComponent<UIElementRawImageAsync> registeredUIElementRawImageAsync;
}

}
