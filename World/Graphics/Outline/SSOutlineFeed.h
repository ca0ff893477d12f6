#pragma once

#include <vector>

#include "Engine/Core/Color.h"
#include "Engine/Objects/Component.h"
#include "Engine/Rendering/Renderer.h"
#include "World/Graphics/Fwd.h"

namespace Nimb::Game {

enum class OutlineCollecting { Later, Now };

// What an outline is drawn around, or what hides outlines.
class SSOutlineSource : public Component {
public:
    std::vector<Handle<Renderer>> Renderers;

    // All renderers of the object and below, as they are now.
    void Collect();
    // Draws those that can be seen, flat.
    void Draw(DrawCommandList& commands, const Material& material) const;
};

// Has an outline while it is enabled.
class SSOutlineFeed : public SSOutlineSource {
public:
    Engine::Color Color = Engine::Color::White;

    static SSOutlineFeed& AddComponent(SceneObject& object, OutlineCollecting collecting,
                                       Engine::Color color = Engine::Color::White);
    // Those that are enabled, in the order in which they came.
    static const std::vector<SSOutlineFeed*>& Container();

    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<SSOutlineFeed>& record);
};

// Hides outlines where it is drawn.
class SSOutlineMaskFeed : public SSOutlineSource {
public:
    static SSOutlineMaskFeed& AddComponent(SceneObject& object, OutlineCollecting collecting);
    static const std::vector<SSOutlineMaskFeed*>& Container();

    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<SSOutlineMaskFeed>& record);
};

}
