// The outside world: one small interface for each service, and one local form of it.
