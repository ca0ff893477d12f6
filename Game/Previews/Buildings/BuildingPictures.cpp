/*
 * Hands out a blank texture at once and fills it in later: Get finds or adds an entry, and Tick
 * draws the first undrawn one on a stage shared by all. The use count of a texture tells whether
 * somebody still holds it, and both MakeRoom and DropUnused go by that.
 */
#include "Game/Previews/Buildings/BuildingPictures.h"

#include <algorithm>

#include "Base/Records/CompositeKeys.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Tasks/FrameTime.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Model/Records/Blueprints/SegmentRoughHeightCalculator.h"

namespace Nimb::Game {

namespace {

constexpr std::size_t mostKept = 120;
constexpr double secondsKept = 60;

std::shared_ptr<RenderTexture> MakeTransparent(Vector2Int size) {
    std::shared_ptr<RenderTexture> texture(new RenderTexture({.Width = size.x, .Height = size.y}), Retirement());
    // The target that was active is put back, so drawing that is under way goes on where it was.
    RenderTexture* const before = Graphics::ActiveTarget();
    Graphics::SetActiveTarget(texture.get());
    Graphics::Clear(ClearColor);
    Graphics::SetActiveTarget(before);
    return texture;
}

const Framework::RegisterMainScenePart registeredBuildingPictures("BuildingPictures", [](Container& container) {
    container.BindInterfacesAndSelfSingle<BuildingPictures>();
});

}

std::shared_ptr<RenderTexture> BuildingPictures::Get(const BuildingPicture& picture) {
    const auto found = std::ranges::find(_pictures, picture, &KeptPicture::Picture);
    if (found != _pictures.end()) {
        // Moves the entry to the end and keeps the others in order: asking for A in A B C gives B
        // C A.
        std::rotate(found, found + 1, _pictures.end());
    } else {
        MakeRoom();
        _pictures.push_back({picture, MakeTransparent(picture.Size)});
    }
    return _pictures.back().Texture;
}

void BuildingPictures::MakeRoom() {
    if (_pictures.size() < mostKept) return;
    // The first one from the front is the one asked for longest ago. When all 120 are held nothing
    // goes, and the list grows to 121.
    const auto unused = std::ranges::find(_pictures, false, &KeptPicture::IsHeld);
    if (unused != _pictures.end()) _pictures.erase(unused);
}

void BuildingPictures::DropUnused() {
    const double now = Time::UnscaledNow();
    for (KeptPicture& kept : _pictures) {
        // The time stays at the last tick that saw a holder: held at 10 seconds, a drawn picture
        // goes once the clock has passed 70.
        if (kept.IsHeld()) kept.LastHeld = now;
    }
    std::erase_if(_pictures, [now](const KeptPicture& kept) {
        // What was scrolled past is not worth a turn.
        return !kept.IsHeld() && (!kept.IsDrawn || now > kept.LastHeld + secondsKept);
    });
}

void BuildingPictures::Tick() {
    // Comes before the search, so that no frame is spent on a picture nobody waits for.
    DropUnused();
    const auto next = std::ranges::find(_pictures, false, &KeptPicture::IsDrawn);
    if (next == _pictures.end()) return;
    next->IsDrawn = true;
    Draw(*next);
}

void BuildingPictures::Draw(const KeptPicture& kept) {
    const BuildingPicture& picture = kept.Picture;
    BuildingPreviewStage& stage = Stage();
    // Stage() has to be called before this, since it also loads _usualSettings. Settings are
    // handed over for each picture, or the stage would keep those of the one before.
    const auto& settings = picture.Settings ? picture.Settings : _usualSettings;
    stage.Setup(picture.Size, picture.Option, settings.Get(), picture.SizeMultiplier);
    if (picture.Blueprint) {
        const float height = Model::SegmentRoughHeightCalculator::Calculate(*picture.Blueprint);
        stage.LoadBlueprint(*picture.Blueprint, picture.BuildingKey, height);
    } else {
        stage.LoadBuilding(picture.BuildingKey, _heights.Calculate(BuildingLevelKey(picture.BuildingKey, Level::One)));
    }
    stage.TakePicture(*kept.Texture);
}

BuildingPreviewStage& BuildingPictures::Stage() {
    if (!_stage) {
        _stage = dynamic_cast<BuildingPreviewStage&>(PreviewStage::Make(nullptr, "BuildingPreviewStage", _container));
        _usualSettings = AssetCatalog::Instance().Load<BuildingPreviewSettings>("BuildingPictureSettings");
    }
    return *_stage;
}

}
