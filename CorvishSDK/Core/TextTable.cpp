/*
 * Reads an XML table of texts through the callbacks of expat. One call parses the whole document,
 * and the callbacks collect its entries in a TableReader. The entries move on to the caller's
 * dictionary after the parse has succeeded and the root has proved right, which is why a broken
 * document changes nothing there.
 */
#include "CorvishSDK/Core/TextTable.h"

#include <expat.h>

#include <memory>
#include <vector>

namespace Nimb::CorvishSDK {

using namespace Engine;

namespace {

struct Entry {
    std::string Key, Text;
};

// Depth 1 is the root and depth 2 its children. A deeper element opens no entry, but its text
// still counts: <string name="a">x<b>y</b></string> gives "xy", since only the end at depth 2
// closes the text.
struct TableReader {
    // A table that names other entities is none of ours. This also keeps them from growing without end.
    static void RefuseEntity(void* data, const XML_Char*, int, const XML_Char*, int, const XML_Char*, const XML_Char*,
                             const XML_Char*, const XML_Char*) {
        // XML_FALSE makes the stop final, so XML_Parse reports an error and ReadTextTable throws.
        XML_StopParser(static_cast<TableReader*>(data)->parser, XML_FALSE);
    }

    static void Start(void* data, const XML_Char* element, const XML_Char** attributes) {
        auto& reader = *static_cast<TableReader*>(data);
        const std::string_view name = element;
        ++reader.depth;
        if (reader.depth == 1) reader.hasRoot = name == "resources";
        if (reader.depth != 2 || name != "string") return;
        reader.entries.emplace_back();
        reader.isInText = true;
        // Expat passes names and values in turn and ends the array with a null pointer.
        for (; *attributes; attributes += 2) {
            if (std::string_view(attributes[0]) == "name") reader.entries.back().Key = attributes[1];
        }
    }
    static void End(void* data, const XML_Char*) {
        auto& reader = *static_cast<TableReader*>(data);
        if (reader.depth-- == 2) reader.isInText = false;
    }
    static void Characters(void* data, const XML_Char* text, int length) {
        auto& reader = *static_cast<TableReader*>(data);
        // Expat may deliver one text in several pieces, for instance around a line break, so each
        // piece is appended.
        if (reader.isInText) reader.entries.back().Text.append(text, static_cast<std::size_t>(length));
    }

    // Borrowed from ReadTextTable, which frees it. RefuseEntity needs it to stop the parse.
    XML_Parser parser = nullptr;
    std::vector<Entry> entries;
    int depth = 0;
    bool hasRoot = false;
    bool isInText = false;
};

}

void ReadTextTable(std::string_view xml, Dictionary<std::string, std::string>& texts) {
    const std::unique_ptr<XML_ParserStruct, decltype(&XML_ParserFree)> parser(XML_ParserCreate("UTF-8"),
                                                                              &XML_ParserFree);
    TableReader reader;
    reader.parser = parser.get();
    XML_SetUserData(parser.get(), &reader);
    XML_SetEntityDeclHandler(parser.get(), TableReader::RefuseEntity);
    XML_SetElementHandler(parser.get(), TableReader::Start, TableReader::End);
    XML_SetCharacterDataHandler(parser.get(), TableReader::Characters);
    if (XML_Parse(parser.get(), xml.data(), static_cast<int>(xml.size()), true) != XML_STATUS_OK || !reader.hasRoot) {
        throw FormatException("This is no table of texts.");
    }
    // Entries go in by document order, so the last of several with the same key wins.
    for (Entry& entry : reader.entries) {
        // The heading of the sheet that the tables are made of.
        if (!entry.Key.empty() && entry.Key != "Key") texts.Set(entry.Key, std::move(entry.Text));
    }
}

}
