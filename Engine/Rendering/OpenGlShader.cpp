/*
 * Finds the compiled program for a draw call and builds it on first use. Find takes the cache that
 * belongs to the current context; FindVariant then gets the source of the pass, works out which
 * keywords are on and looks the program up by a number made of keywords, pass and purpose. A
 * failure is logged once and stays in the cache as an empty entry, so later calls get null without
 * a new attempt.
 */
#include <fmt/format.h>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Log.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/OpenGlProgram.h"

namespace Nimb::Engine {

namespace {

void LogUnusable(const Shader& shader, const Exception& error) {
    Log::Error(fmt::format("The shader \"{}\" cannot be used: {}", shader.Name, error.Message()));
}

// Bit i of keywords stands for source.Keywords[i], the same order in which FindVariant sets the
// bits.
std::string DefinesOf(const ShaderPass& pass, DrawPurpose purpose, const ShaderSource& source, std::uint64_t keywords) {
    std::string defines;
    for (const std::string& define : pass.Defines) defines += "#define " + define + "\n";
    if (purpose == DrawPurpose::Shadow) defines += "#define SHADOW_PASS\n";
    for (std::size_t i = 0; i < source.Keywords.size(); ++i) {
        if (keywords >> i & 1) defines += fmt::format("#define {}\n", source.Keywords[i].View());
    }
    return defines;
}

}

OpenGlProgram* OpenGlShader::Find(const Shader& shader, const DrawCall& call) {
    return ResourceIn<OpenGlShader>(shader.Gpu).FindVariant(shader, call);
}

const ShaderSource& OpenGlShader::Source(const Shader& shader, int pass) {
    const auto [entry, isNew] = _sources.try_emplace(pass);
    if (isNew) {
        try {
            // When this throws, the entry stays as it was made, and its empty text tells
            // FindVariant to give up.
            entry->second = LoadShaderSource(shader.Passes().at(static_cast<std::size_t>(pass)).File);
        } catch (const Exception& error) {
            LogUnusable(shader, error);
        }
    }
    return entry->second;
}

OpenGlProgram* OpenGlShader::FindVariant(const Shader& shader, const DrawCall& call) {
    const ShaderSource& source = Source(shader, call.Pass);
    if (source.Text.empty()) return nullptr;
    std::uint64_t keywords = 0;
    for (std::size_t i = 0; i < source.Keywords.size(); ++i) {
        const InternedText keyword = source.Keywords[i];
        const bool enabled = call.Material->Keywords.IsEnabled(keyword) || Shader::GlobalKeywords().IsEnabled(keyword);
        keywords |= static_cast<std::uint64_t>(enabled) << i;
    }
    // Bit 0 tells shadow, the pass follows from bit 1, and keywords begin at bit 16. Keywords 0
    // and 2 in pass 2 for a shadow give 5 << 16 | 2 << 1 | 1 = 327685.
    const std::uint64_t variant = keywords << 16 | static_cast<std::uint64_t>(call.Pass) << 1 |
                                  static_cast<std::uint64_t>(call.Purpose == DrawPurpose::Shadow);
    const auto [entry, isNew] = _programs.try_emplace(variant);
    if (isNew) {
        const ShaderPass& pass = shader.Passes().at(static_cast<std::size_t>(call.Pass));
        try {
            entry->second =
                std::make_unique<OpenGlProgram>(source.Text, DefinesOf(pass, call.Purpose, source, keywords));
        } catch (const Exception& error) {
            LogUnusable(shader, error);
        }
    }
    return entry->second.get();
}

}
