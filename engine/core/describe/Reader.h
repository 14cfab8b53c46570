// Turns parsed values into described ones. Every error says where, what was expected and what stands there.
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
    // A value that is wrong leaves what was there.
    void ReadFields(const TypeInfo&, void* to, const Node&);

    // What a name refers to and what a hook calls is known to readers of scenes and data assets.
    virtual void ReadReference(const ValueType&, void* to, const Node&);
    virtual void ReadHook(const ValueType&, void* to, const Node&);
    // Called before a value is replaced: nothing may be written into its old parts any more.
    virtual void Replacing(const ValueType&, void* /*value*/) {}

    void Expected(const std::string& what, const Node& found);
    void Error(int line, const std::string& message);
    std::vector<std::string> Errors;

    std::string File;
    std::string Where;        // "/Gate:TriggerEvent.Delay"
    bool IsDocument = false;  // of any version: what is unknown or null in it counts as absent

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

// Writes faults to the log. One that stands in a template is told once, however many objects are made of it.
void LogFaults(const std::vector<std::string>& errors);

// "; did you mean Open?", or nothing when no name is close.
std::string DidYouMean(std::string_view word, const std::vector<std::string_view>& names);

bool ReadNumber(const Node&, float& to);

}  // namespace eng::parsing
