// A message of several lines, between a heading and an end.
#pragma once

class Report {
public:
    explicit Report(const std::string& heading) : _text("----" + heading + "----\n") {}
    Report& Line(const std::string& text = "") {
        _text += text + "\n";
        return *this;
    }
    template <class T>
    Report& Line(const std::string& name, const T& value) {
        if constexpr (std::is_same_v<T, bool>) return Line(name + (value ? "True" : "False"));
        else return Line(name + Format("{0}", value));
    }
    void Print() { LogInfo("{0}-----End-----", _text); }

private:
    std::string _text;
};
