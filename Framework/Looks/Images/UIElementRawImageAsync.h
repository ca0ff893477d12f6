#pragma once

#include <memory>

#include "Engine/Interface/UIImage.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Looks/Images/ManagedTexture.h"

namespace Nimb::Framework {

// A raw image whose texture comes later. Of several requests only the last one counts.
class UIElementRawImageAsync : public Component {
public:
    void SetTexture(Texture* texture);
    // Given back once another one is shown or the image is gone.
    void SetTexture(std::unique_ptr<ManagedTexture> texture);
    // End when the texture is shown, or no longer wanted. They fail as the given task does, and the placeholder stays.
    Task<> SetTextureAsync(Task<Texture*> texture);
    Task<> SetTextureAsync(Task<std::unique_ptr<ManagedTexture>> texture);
    void CancelSetTextureRequest() { ++_version; }

    void SetImage(RawImage& image) { _image = image; }
    void OnAwake() override;
    void OnDestroy() override { _managedTexture.reset(); }
    static void Describe(ComponentRecord<UIElementRawImageAsync>& record);

private:
    void Show(Texture* texture) const;
    template <class T>
    Task<> ShowLaterAsync(Task<T> texture);

    Handle<RawImage> _image;
    Handle<Texture> _placeholder;
    std::unique_ptr<ManagedTexture> _managedTexture;
    int _version = 0;
};

}
