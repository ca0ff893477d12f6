#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Showcase/Fwd.h"
#include "Game/Openers/Players.h"

namespace Nimb::Game {

// Shows the picture of a village, and what lies below it while there is none. It is as high as its place, and as wide
// as it comes.
class UIRepresentativeImage : public Component, public IRepresentativeImageView {
public:
    // The address may be left out. Does nothing while that picture is shown.
    void LoadContents(const RepresentativeImageKey& key, std::string url = {});
    void LoadContentsAsNotExists(const RepresentativeImageKey& key);

    void Load(const RepresentativeImageKey& key, const std::string& url) override;
    void Show(const RepresentativeImageKey& key, Texture* image) override;
    // Null without a picture.
    Texture* Image() const override { return _image ? _image->Texture.Get() : nullptr; }

    void OnAwake() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIRepresentativeImage>& record);

private:
    Task<> SetImageAsync(RepresentativeImageKey key, std::string url);
    void Begin(const RepresentativeImageKey& key, std::string url = {});
    void SetTextureAndSize(Texture* texture);
    void ShowLoading(bool isLoading) const;

    Handle<RawImage> _image;
    Handle<SceneObject> _loadingIndicator;
    Optional<RepresentativeImageRepo> _representativeImageRepo;
    std::optional<RepresentativeImageKey> _loadedRepresentativeImageKey;
    std::string _loadedUrl;
    std::shared_ptr<Texture2D> _held;
    int _token = 0;
    Subscription _replacements;
};

}
