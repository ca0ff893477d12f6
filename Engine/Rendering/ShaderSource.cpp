/*
 * Joins a shader file and its includes, however deeply nested, into one text and gathers their
 * keywords. Line directives keep the numbers in compile messages true to each file.
 */
#include "Engine/Rendering/ShaderSource.h"

#include <fmt/format.h>

#include <fstream>
#include <sstream>

#include "Engine/Core/ResourceFiles.h"

namespace Nimb::Engine {

namespace {

constexpr std::string_view IncludeDirective = "#include \"";
constexpr std::string_view KeywordsDirective = "#pragma keywords ";

void Append(ShaderSource& source, const std::string& file) {
    // An absolute path stays as it is.
    std::ifstream stream(FindResource((std::filesystem::path("Shaders") / file).string()));
    source.Text += "#line 1\n";
    int number = 0;
    for (std::string line; std::getline(stream, line);) {
        ++number;
        // Recognised at the very start of a line alone. The name counts from Shaders/, not from
        // the including file.
        if (line.starts_with(IncludeDirective)) {
            Append(source, line.substr(IncludeDirective.size(), line.rfind('"') - IncludeDirective.size()));
            source.Text += fmt::format("#line {}\n", number + 1);
        } else if (line.starts_with(KeywordsDirective)) {
            std::istringstream keywords(line.substr(KeywordsDirective.size()));
            for (std::string keyword; keywords >> keyword;) source.Keywords.emplace_back(keyword);
            // An empty line stands in for the directive, so later numbers do not shift.
            source.Text += '\n';
        } else {
            source.Text += line + '\n';
        }
    }
}

}

ShaderSource LoadShaderSource(const std::string& file) {
    ShaderSource source;
    Append(source, file);
    return source;
}

}
