/*
 * Times loading 100,000 texts from an XML file, including opening and reading it. Prepare writes
 * the file once; each Run reads it whole and has expat call back into ResourceReader, which tracks
 * the depth and collects the named strings into a map.
 */
#include <expat.h>
#include <fmt/format.h>

#include <fstream>
#include <unordered_map>

#include "Benchmarks/Client/BenchmarkDef.h"
#include "Engine/Platform/FileWriting.h"
#include "Engine/Platform/Paths.h"

namespace Nimb::Benchmarks {

namespace {

using Texts = std::unordered_map<std::string, std::string>;

// Takes <string name="key">text</string> out of <resources>.
class ResourceReader {
public:
    // Nothing when the document has no resources. Throws a FormatException for what is no XML.
    static std::optional<Texts> Read(std::string_view xmlText) {
        const std::unique_ptr<XML_ParserStruct, decltype(&XML_ParserFree)> parser(XML_ParserCreate("UTF-8"),
                                                                                  &XML_ParserFree);
        ResourceReader reader;
        XML_SetUserData(parser.get(), &reader);
        XML_SetElementHandler(parser.get(), &Begin, &End);
        XML_SetCharacterDataHandler(parser.get(), &Add);
        // The whole text is handed over at once and marked as final, so a document that breaks off
        // is an error too.
        if (XML_Parse(parser.get(), xmlText.data(), static_cast<int>(xmlText.size()), XML_TRUE) != XML_STATUS_OK) {
            throw Engine::FormatException(XML_ErrorString(XML_GetErrorCode(parser.get())));
        }
        return std::move(reader._texts);
    }

private:
    static void XMLCALL Begin(void* user, const char* element, const char** attributes) {
        auto& reader = *static_cast<ResourceReader*>(user);
        const std::string_view name(element);
        // Only a root named resources creates the map; without it the result stays empty and later
        // elements are passed over.
        if (++reader._depth == 1 && name == "resources") reader._texts.emplace();
        if (reader._depth != 2 || !reader._texts || name != "string") return;
        // Expat passes names and values in turn, ended by a null pointer.
        for (; *attributes; attributes += 2) {
            if (std::string_view(attributes[0]) == "name") reader._key = attributes[1];
        }
        reader._text.clear();
    }
    static void XMLCALL End(void* user, const char*) {
        auto& reader = *static_cast<ResourceReader*>(user);
        // Compares the depth from before the decrement, which has to happen for every end tag, or
        // Begin would count wrong from then on.
        if (reader._depth-- != 2 || !reader._key) return;
        // The head of the table.
        if (*reader._key != "Key") (*reader._texts)[*reader._key] = reader._text;
        // Stops Add from collecting the text between elements, and keeps a later string without a
        // name from taking this key.
        reader._key.reset();
    }
    static void XMLCALL Add(void* user, const char* text, int length) {
        auto& reader = *static_cast<ResourceReader*>(user);
        // Appends, because expat may deliver one text in several pieces, which are not
        // null-terminated.
        if (reader._key) reader._text.append(text, static_cast<std::size_t>(length));
    }

    std::optional<Texts> _texts;
    std::optional<std::string> _key;
    std::string _text;
    int _depth = 0;
};

class OpenXmlBenchmark : public IBenchmark {
public:
    void Prepare() override {
        std::string xml = "<?xml version=\"1.0\" encoding=\"utf-8\"?><resources>";
        for (int i = 0; i < 100'000; ++i) {
            xml += fmt::format("<string name=\"$test.{:06}\">{}</string>", i,
                               "사고로 과제 날린 거 맞아요? 첨부터 반밖에 못 했다거나...");
        }
        Engine::ReplaceFile(_file, xml + "</resources>");
    }
    void Run() override {
        std::ifstream stream(_file, std::ios::binary);
        const std::string text{std::istreambuf_iterator<char>(stream), {}};
        // The keys run from $test.000000 to $test.099999 without repeats, so a smaller map means
        // lost entries.
        if (ResourceReader::Read(text)->size() != 100'000) throw Engine::FormatException("Texts are missing.");
    }

private:
    const std::filesystem::path _file = Engine::Paths::PersistentData() / "benchmark.xml";
};

}

std::unique_ptr<IBenchmark> MakeOpenXmlBenchmark(IStructureRepo&) { return std::make_unique<OpenXmlBenchmark>(); }

}
