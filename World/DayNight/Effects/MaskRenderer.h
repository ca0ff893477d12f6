/*
 * Declares a component that draws a set of objects through a window shaped like its own renderer.
 * It keeps one command list for each camera that draws the mask, and one record for each renderer
 * it has hidden. Both are built while it is enabled and dropped when it is disabled.
 */
#pragma once

#include <optional>
#include <unordered_map>

#include "Base/Scenes/CustomLighting.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/Renderer.h"
#include "World/DayNight/Fwd.h"

namespace Nimb::Game {

// Cuts a window of the shape of its own renderer, through which some objects are seen and nothing else is.
class MaskRenderer : public Component, public ICustomLightRenderer {
public:
    std::vector<Handle<SceneObject>> RenderedObjects;
    Handle<Material> StencilMaterial;
    // The bit of the stencil that marks the window, 0 to 7.
    int StencilId = 3;
    // Cleanup removes the lists under this same event, so it must not change while lists are
    // attached.
    CameraEvent DrawEvent = CameraEvent::AfterOpaque;

    // One bit for each id: 0 gives 1, 3 gives 8 and 7 gives 128.
    int StencilMask() const { return 1 << StencilId; }
    // An id of 8 would give 256, which does not fit a stencil of 8 bits.
    bool ErrorInStencilId() const { return StencilId > 7; }

    // Just kept here; OnUpdate writes it into the copies.
    void ApplyLighting(const CustomLighting& lighting) override { _customLighting = lighting; }
    void OnStart() override { Setup(); }
    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override { Cleanup(); }
    static void Describe(ComponentRecord<MaskRenderer>& record);

private:
    struct HiddenRenderer {
        Handle<Engine::Renderer> Renderer;
        // The material that Copy was made from, to notice when the renderer has been given
        // another.
        Handle<Material> Source;
        Owned<Material> Copy;
    };

    void Setup();
    void Hide(const SceneObject& object);
    void Cleanup();
    void ShowTo(Camera& camera);
    void Record(DrawCommandList& commands);
    Owned<Material> CreateInstanceMaterial(const Material& source) const;

    Handle<Engine::Renderer> _mask;
    Owned<Material> _stencilClearMaterial;
    std::optional<CustomLighting> _customLighting;
    // The handle tells whether the camera behind the key is still alive.
    std::unordered_map<Camera*, std::pair<Handle<Camera>, Owned<DrawCommandList>>> _commandBuffers;
    std::vector<HiddenRenderer> _renderers;
    Subscription _willRender;
    // Set once Setup has had objects to hide, and not reset by Cleanup, so that OnEnable knows to
    // set up again.
    bool _initialized = false;
};

}
