// Turns parsed values into described ones. Errors say where they are, what was expected and what was found.
#pragma once
#include "engine/core/describe/Node.h"
#include "engine/core/describe/Value.h"

namespace eng::parsing {

class Reader {
public:
    explicit Reader(std::string file) : File(std::move(file)) {}
    virtual ~Reader() = default;

    void Read(const ValueType& type, void* to, const Node& node) {
        if (!IsDocument || node.Kind != NodeKind::Null) type.Read(type, to, node, *this);
    }
    // A field whose text is wrong keeps its old value.
    void ReadFields(const TypeInfo&, void* to, const Node&);

    // Readers of scenes and data assets override these: only they can look up references and hooks.
    virtual void ReadReference(const ValueType&, void* to, const Node&);
    virtual void ReadHook(const ValueType&, void* to, const Node&);
    // Called before a value is replaced: nothing may be written into its old parts any more.
    virtual void Replacing(const ValueType&, void* /*value*/) {}

    void Expected(const std::string& what, const Node& found);
    void Error(int line, const std::string& message);
    std::vector<std::string> Errors;

    std::string File;
    std::string Where;        // "/Gate:TriggerEvent.Delay"
    bool IsDocument = false;  // of any version: unknown or null members count as absent

    // Adds to Where while it lives.
    class Within {
    public:
        Within(Reader& reader, char mark, std::string_view name)
            : _reader(reader), _length(reader.Where.size()) {
            reader.Where += mark;
            reader.Where += name;
        }
        ~Within() { _reader.Where.resize(_length); }
        Within(const Within&) = delete;

    private:
        Reader& _reader;
        size_t _length;
    };
};

// Writes faults to the log. A fault in a template is logged once, however many objects are made from it.
void LogFaults(const std::vector<std::string>& errors);

// "; did you mean Open?", or nothing when no name is close.
std::string DidYouMean(std::string_view word, const std::vector<std::string_view>& names);

bool ReadNumber(const Node&, float& to);

}  // namespace eng::parsing
