/*
 * Reads pictures from files and lets all current users of one name share a texture. The map keeps
 * only weak pointers, while each returned TextureShare holds a strong one, so the texture lives as
 * long as some share does and is read anew when asked for after that.
 */
#include "Framework/Assets/LoadedFromFileTextureRepo.h"

#include <iterator>

#include "Engine/Rendering/Texture.h"

namespace Nimb::Framework {

namespace {

class TextureShare : public ManagedTexture {
public:
    explicit TextureShare(std::shared_ptr<Texture2D> texture) : _texture(std::move(texture)) {}
    Engine::Texture* Texture() const override { return _texture.get(); }

private:
    std::shared_ptr<Texture2D> _texture;
};

}

std::unique_ptr<ManagedTexture> LoadedFromFileTextureRepo::LoadTexture(const LocalizedFilePath& filePath) {
    return LoadTexture(filePath.Localized());
}

std::unique_ptr<ManagedTexture> LoadedFromFileTextureRepo::LoadTexture(const std::string& filename) {
    std::shared_ptr<Texture2D> texture = _loadedTextures[filename].lock();
    // Read runs before the entry is set, so when it throws, the entry stays empty and the next
    // request tries again.
    if (!texture) _loadedTextures[filename] = texture = Read(filename);
    return std::make_unique<TextureShare>(std::move(texture));
}

std::shared_ptr<Texture2D> LoadedFromFileTextureRepo::Read(const std::string& filename) const {
    const std::string path = filename + (_pathTranslator.Exists(filename + ".png") ? ".png" : ".jpg");
    const auto stream = _pathTranslator.OpenReadWithPathTranslation(path);
    const std::vector<std::uint8_t> bytes{std::istreambuf_iterator<char>(*stream), {}};
    // The 2 by 2 size holds only until LoadImage takes that of the picture.
    std::shared_ptr<Texture2D> texture(new Texture2D(2, 2), Retirement());
    texture->LoadImage(bytes);
    texture->ReleasePixels();
    return texture;
}

}
