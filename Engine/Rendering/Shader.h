#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Engine/Objects/EngineObject.h"
#include "Engine/Rendering/GpuResource.h"
#include "Engine/Rendering/ShaderValues.h"

namespace Nimb::Engine {

// Switches that choose between the variants of a shader.
class KeywordSet {
public:
    void Enable(InternedText keyword);
    void Disable(InternedText keyword);
    bool IsEnabled(InternedText keyword) const;

private:
    std::vector<InternedText> _keywords;
};

enum class BlendMode { Off, Alpha, Premultiplied, Additive };
enum class DepthTest { LessOrEqual, Always };
enum class DepthWrite { On, Off };
enum class FaceCulling { Back, Off };
// Materials say by "_StencilComp" and "_Stencil" how to compare, as numbers of the usual order: 3 is equal, 8 always.
// Replace writes the bits of "_Stencil", Clear removes all bits.
enum class StencilUse { Compare, Replace, Clear };
// A second colour target, where the camera has one, receives what is blended over the finished frame.
enum class ColorOutput { First, SecondIfPresent };

struct ShaderPass {
    // The file under Shaders/ and the switches with which it is compiled.
    std::string File;
    std::vector<std::string> Defines;
    BlendMode Blend = BlendMode::Off;
    Engine::DepthTest DepthTest = Engine::DepthTest::LessOrEqual;
    Engine::DepthWrite DepthWrite = Engine::DepthWrite::On;
    FaceCulling Culling = FaceCulling::Back;
    StencilUse Stencil = StencilUse::Compare;
    ColorOutput Output = ColorOutput::First;
};

enum RenderQueues { GeometryQueue = 2000, LastOpaqueQueue = 2500, TransparentQueue = 3000 };

// How surfaces are drawn: one or more programs with their fixed state.
class Shader final : public Asset {
public:
    Shader(std::string name, int renderQueue, std::vector<ShaderPass> passes);

    int RenderQueue() const { return _renderQueue; }
    const std::vector<ShaderPass>& Passes() const { return _passes; }

    // Null when there is none of that name.
    static Shader* Find(std::string_view name);
    static std::vector<const Shader*> All();
    // What is drawn in place of a shader that does not compile, or of none at all.
    static Shader& Error();

    // Read by all shaders where neither material nor property block says otherwise.
    static ShaderValues& Globals();
    static KeywordSet& GlobalKeywords();

    // For the graphics device only.
    mutable GpuSlot Gpu;

private:
    int _renderQueue;
    std::vector<ShaderPass> _passes;
};

}
